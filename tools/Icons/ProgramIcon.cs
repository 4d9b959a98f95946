/*
 * Draws a picture at several sizes, encodes each as PNG and packs them into one ICO file: a
 * header, one entry for each size, then the images. Entries and images must keep the same order,
 * because each entry's offset is the sum of the lengths before it.
 */
using SkiaSharp;

namespace CornerOffice.Icons;

/// <summary>The icon file that Windows shows for the program: one picture for each size.</summary>
internal static class ProgramIcon
{
    private const int HeaderSize = 6;
    private const int EntrySize = 16;

    private static readonly int[] _sizes = [16, 24, 32, 48, 64, 128, 256];

    public static void Write(IPicture picture, string path)
    {
        var images = _sizes.Select(size => Draw(picture, size)).ToArray();
        using var file = new BinaryWriter(File.Create(path));
        // Written as shorts, these three values fill exactly the 6 bytes of HeaderSize.
        short[] header = [0, 1, (short)images.Length];
        foreach (var part in header) file.Write(part);

        // The first image follows all entries: for seven sizes, at 6 + 16 * 7 = 118.
        var offset = HeaderSize + EntrySize * images.Length;
        foreach (var (size, image) in _sizes.Zip(images))
        {
            // A byte has no room for 256, which is written as 0.
            file.Write([(byte)size, (byte)size, 0, 0, 1, 0, 32, 0]);
            file.Write(image.Length);
            file.Write(offset);
            offset += image.Length;
        }
        foreach (var image in images) file.Write(image);
    }

    private static byte[] Draw(IPicture picture, int size)
    {
        using var surface = SKSurface.Create(new SKImageInfo(size, size));
        picture.Draw(surface.Canvas, size);
        using var image = surface.Snapshot();
        using var data = image.Encode(SKEncodedImageFormat.Png, quality: 100);
        return data.ToArray();
    }
}
