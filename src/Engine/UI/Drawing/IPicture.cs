using SkiaSharp;

namespace CornerOffice.Engine;

/// <summary>Something drawn into the atlas that is no letter.</summary>
internal interface IPicture
{
    /// <summary>Width by height.</summary>
    float Aspect { get; }

    /// <summary>Whether it takes the colour of the text around it.</summary>
    bool IsPlain { get; }

    /// <summary>Draws it from (0, 0) to (<see cref="Aspect"/> × height, height).</summary>
    void Draw(SKCanvas canvas, float height);
}
