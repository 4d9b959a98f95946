/*
 * Opens real windows offscreen and checks that their size, full-screen state and visibility follow
 * changes, and that a second window can still draw after the first was disposed.
 */
using Silk.NET.OpenGL;
using static SDL.SDL3;

namespace CornerOffice.Engine.Tests;

public sealed class WindowTests
{
    [Fact]
    public unsafe void AnOffscreenWindowReportsItsSizeFullScreenAndVisibility()
    {
        using var window = new Window("Test", 320, 180, offscreen: true);
        Assert.Equal((320, 180), (window.Width, window.Height));

        window.Resize(640, 360);
        window.PumpEvents();
        Assert.Equal((640, 360), (window.Width, window.Height));
        window.IsFullScreen = true;
        Assert.True(window.IsFullScreen);

        Assert.True(window.IsVisible);
        // SDL is called directly, so IsVisible has to reflect the window's actual state and not a
        // call made through Window.
        SDL_HideWindow(window.Handle);
        Assert.False(window.IsVisible);
    }

    [Fact]
    public void AWindowOpensAgainAfterItWasClosed()
    {
        new Window("First", 64, 64, offscreen: true).Dispose();
        using var window = new Window("Second", 64, 64, offscreen: true);
        window.Gl.ClearColor(1, 0, 0, 1);
        window.Gl.Clear(ClearBufferMask.ColorBufferBit);
        var pixel = new byte[4];
        window.Gl.ReadPixels<byte>(0, 0, 1, 1, PixelFormat.Rgba, PixelType.UnsignedByte, pixel);
        // Reading back the red pixel proves that the second window has a working OpenGL context.
        Assert.Equal([255, 0, 0, 255], pixel);
    }
}
