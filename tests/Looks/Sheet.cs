using SkiaSharp;

namespace CornerOffice.Looks;

/// <summary>Puts the pictures of a look on one sheet, numbered, each with its caption.</summary>
internal static class Sheet
{
    private const int CaptionHeight = 28;
    private const int Gap = 6;

    public static void Save(IReadOnlyList<(string file, string caption)> pictures, int maxColumns, string path)
    {
        var images = pictures.Select(picture => SKImage.FromEncodedData(picture.file)).ToList();
        var columns = Math.Min(images.Count, maxColumns);
        var rows = (images.Count + columns - 1) / columns;
        var cell = new SKSizeI(images.Min(image => image.Width), images.Min(image => image.Height));
        var (width, height) = (cell.Width + Gap, cell.Height + CaptionHeight + Gap);

        using var surface = SKSurface.Create(new SKImageInfo(columns * width + Gap, rows * height + Gap));
        using var typeface = SKTypeface.FromFile("assets/fonts/NotoSansSC-Regular.ttf");
        using var font = new SKFont(typeface, 18);
        using var paint = new SKPaint { Color = SKColors.White, IsAntialias = true };
        surface.Canvas.Clear(new SKColor(32, 32, 36));
        for (var i = 0; i < images.Count; i++)
        {
            var (x, y) = (Gap + i % columns * width, Gap + i / columns * height);
            var place = SKRect.Create(x, y + CaptionHeight, cell.Width, cell.Height).AspectFit(images[i].Info.Size);
            surface.Canvas.DrawImage(images[i], place, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
            surface.Canvas.DrawText($"{i + 1}  {pictures[i].caption}", x + 4, y + 20, SKTextAlign.Left, font, paint);
            images[i].Dispose();
        }

        using var sheet = surface.Snapshot();
        using var data = sheet.Encode(SKEncodedImageFormat.Png, 90);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        using var file = File.Create(path);
        data.SaveTo(file);
    }
}
