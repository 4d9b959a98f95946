using Silk.NET.OpenGL;
using SkiaSharp;

namespace CornerOffice.Engine;

/// <summary>Writes finished pictures to files, or into textures.</summary>
internal static class Screenshot
{
    public static void Save(GL gl, GlTarget picture, string path)
    {
        using var bitmap = new SKBitmap(picture.Width, picture.Height, SKColorType.Rgba8888, SKAlphaType.Opaque);
        picture.BindForReading();
        gl.PixelStore(PixelStoreParameter.PackAlignment, 1);
        var row = picture.Width * 4;
        for (var y = 0; y < picture.Height; y++)
            gl.ReadPixels(0, picture.Height - 1 - y, (uint)picture.Width, 1, PixelFormat.Rgba, PixelType.UnsignedByte,
                bitmap.GetPixelSpan().Slice(y * row, row));
        try
        {
            if (Path.GetDirectoryName(Path.GetFullPath(path)) is { } folder) Directory.CreateDirectory(folder);
            using var file = File.Create(path);
            bitmap.Encode(file, SKEncodedImageFormat.Png, 100);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The picture could not be saved: {error.Message}");
        }
    }

    public static void Copy(GL gl, GlTarget picture, Texture to)
    {
        var pixels = new Color[picture.Width * picture.Height];
        picture.BindForReading();
        gl.ReadPixels(0, 0, (uint)picture.Width, (uint)picture.Height, PixelFormat.Rgba, PixelType.Float, pixels.AsSpan());
        foreach (ref var pixel in pixels.AsSpan()) pixel.A = 1;
        to.SetPixels(picture.Width, picture.Height, pixels);
    }
}
