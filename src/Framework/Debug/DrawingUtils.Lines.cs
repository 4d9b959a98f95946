namespace CornerOffice.Framework;

/// <content>Lines in front of the scene, in the pixels of the <see cref="Gui"/>.</content>
public static partial class DrawingUtils
{
    /// <summary>
    /// The texture of a smooth line is drawn this many times as wide as the line. Only the middle third of the texture is the line
    /// itself. The rest gives the edges room to fade.
    /// </summary>
    private const int SmoothWidth = 3;

    private static readonly Texture _antialiasingLineTexture = CreateColumn([.. Enumerable.Repeat(Color.Clear, 4),
        .. Enumerable.Repeat(Color.White, 4), .. Enumerable.Repeat(Color.Clear, 4)]);

    private static readonly Texture _lineTexture = CreateColumn([Color.White]);
    private static readonly Rect _lineRect = new(0, 0, 1, 1);

    /// <summary>Draws a smooth line, one pixel wide, in the colour of the <see cref="Gui"/>'s text.</summary>
    public static void DrawLine(Vector2 start, Vector2 end) => DrawLine(start, end, Gui.ContentColor, true);

    public static void DrawLine(Vector2 start, Vector2 end, Color colour, bool antiAlias) => DrawLine(start, end, colour, 1, antiAlias);

    public static void DrawLine(Vector2 start, Vector2 end, Color colour, float width, bool antiAlias)
    {
        var along = start.To(end);
        if (along.Magnitude < 0.001f) return;
        var across = new Vector2(-along.Y, along.X).Normalized * (antiAlias ? width * SmoothWidth : width);
        var corner = start - across / 2;

        var before = Gui.Matrix;
        Gui.Matrix *= new Matrix4x4(new(along.X, along.Y, 0, 0), new(across.X, across.Y, 0, 0), new(0, 0, 1, 0),
            new(corner.X, corner.Y, 0, 1));
        Gui.DrawTexture(_lineRect, antiAlias ? _antialiasingLineTexture : _lineTexture, colour);
        Gui.Matrix = before;
    }

    private static Texture CreateColumn(Color[] pixels)
    {
        var texture = new Texture();
        texture.SetPixels(1, pixels.Length, pixels);
        return texture;
    }
}
