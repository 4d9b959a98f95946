using SkiaSharp;

namespace CornerOffice.Engine;

/// <summary>A picture that is drawn into the atlas, in contrast to a letter.</summary>
internal interface IPicture
{
    /// <summary>The width divided by the height.</summary>
    float Aspect { get; }

    /// <summary>Whether the picture takes on the colour of the text around it.</summary>
    bool IsPlain { get; }

    /// <summary>Draws the picture from (0, 0) to (<see cref="Aspect"/> × height, height).</summary>
    void Draw(SKCanvas canvas, float height);
}
