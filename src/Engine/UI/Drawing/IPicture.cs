using SkiaSharp;

namespace CornerOffice.Engine;

/// <summary>
/// An icon or a key's cap, which texts can show among their letters. Unlike a letter, it draws itself into the <see cref="GlyphAtlas"/>.
/// </summary>
internal interface IPicture
{
    /// <summary>The width divided by the height.</summary>
    float Aspect { get; }

    /// <summary>Whether the picture has no colours of its own, and takes on the colour of the text or object that shows it.</summary>
    bool IsPlain { get; }

    /// <summary>Draws the picture from (0, 0) to (<see cref="Aspect"/> × height, height).</summary>
    void Draw(SKCanvas canvas, float height);
}
