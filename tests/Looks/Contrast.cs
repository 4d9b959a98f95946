using SkiaSharp;

namespace CornerOffice.Looks;

/// <summary>
/// Measures how clearly fighters stand out in the game's own pictures. The contrast is the mean luminance of a figure's pixels compared
/// with that of the same pixels without the figure, as a ratio from 1 to 21. Figures must neither cover each other nor flash.
/// </summary>
internal static class Contrast
{
    /// <summary>The stray light of a screen, which is added to both luminances.</summary>
    private const double Flare = 0.05;

    private static readonly Material _marker = new() { shader = "unlit", wash = new(0, 1, 0) };

    /// <summary>Returns the contrast of every living fighter in the picture, from left to right.</summary>
    public static List<(Unit fighter, double ratio)> Measure(Stage stage, string folder)
    {
        var fighters = Scenes.FindAll<Unit>().Where(unit => unit.Health.IsAlive).OrderBy(unit => unit.X).ToList();
        var models = fighters.SelectMany(unit => unit.GetComponentsInChildren<Model>()).Where(model => model.Enabled).ToList();
        var materials = models.ConvertAll(model => model.SharedMaterial);
        var timeScale = Time.Scale;

        Time.Scale = 0;
        using var shown = Photograph(stage, folder);
        models.ForEach(model => model.Enabled = false);
        using var behind = Photograph(stage, folder);
        models.ForEach(model => (model.Enabled, model.SharedMaterial) = (true, _marker));
        using var marked = Photograph(stage, folder);
        foreach (var (model, material) in models.Zip(materials)) model.SharedMaterial = material;
        Time.Scale = timeScale;

        var places = fighters.ConvertAll(unit => (unit, point: Camera.Main!.WorldToScreenPoint(unit.Position)));
        return [.. FindMarkedPixels(marked)
            .GroupBy(pixel => places.MinBy(place => float.Hypot(place.point.X - pixel.x, place.point.Y - marked.Height + pixel.y)).unit)
            .OrderBy(pixels => pixels.Key.X)
            .Select(pixels => (pixels.Key, Ratio(MeanLuminance(shown, pixels), MeanLuminance(behind, pixels))))];
    }

    private static SKBitmap Photograph(Stage stage, string folder)
    {
        var file = Path.Combine(folder, "contrast.png");
        stage.SavePicture(file);
        return SKBitmap.Decode(file);
    }

    private static IEnumerable<(int x, int y)> FindMarkedPixels(SKBitmap picture) => picture.Pixels.Index()
        .Where(pixel => pixel.Item is { Green: > 170, Red: < 100, Blue: < 100 })
        .Select(pixel => (pixel.Index % picture.Width, pixel.Index / picture.Width));

    private static double MeanLuminance(SKBitmap picture, IEnumerable<(int x, int y)> pixels) => pixels
        .Select(pixel => picture.GetPixel(pixel.x, pixel.y))
        .Average(color => 0.2126 * Linear(color.Red) + 0.7152 * Linear(color.Green) + 0.0722 * Linear(color.Blue));

    private static double Linear(byte channel) => Math.Pow(channel / 255.0, 2.2);

    private static double Ratio(double one, double other) => (Math.Max(one, other) + Flare) / (Math.Min(one, other) + Flare);
}
