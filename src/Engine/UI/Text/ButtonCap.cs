using SkiaSharp;

namespace CornerOffice.Engine;

/// <summary>A picture of a key or of a pad's button for texts. All pads are drawn in the game's own style.</summary>
internal sealed class ButtonCap : IPicture
{
    /// <summary>The font size of the label, as a share of the picture's height.</summary>
    private const float LabelSize = 0.62f;

    /// <summary>
    /// Labels whose height is less than this fraction of a capital letter's are enlarged, so that a comma or a full stop is visible.
    /// </summary>
    private const float SpeckHeight = 0.6f;
    private const float SpeckGrowth = 1.8f;

    /// <summary>
    /// How far an enlarged label is raised toward the middle, 0 to 1. All the way up, a comma would look like an apostrophe.
    /// </summary>
    private const float SpeckLift = 0.65f;

    private static readonly SKColor _light = new(0xfff7f1e3);
    private static readonly SKColor _dark = new(0xff2a2433);
    private static readonly SKColor _grey = new(0xff5a5470);

    private static readonly Dictionary<(string label, SKColor color, SKColor rim), ButtonCap> _made = [];

    /// <summary>SVG paths, within 24 × 24, for labels that are not written in letters.</summary>
    private static readonly Dictionary<string, string> _signs = new()
    {
        ["Cross"] = "M7 5 12 10 17 5 19 7 14 12 19 17 17 19 12 14 7 19 5 17 10 12 5 7Z",
        ["Circle"] =
            "M12 4.500a7.500 7.500 0 1 0 0 15a7.500 7.500 0 1 0 0-15Zm0 2.800a4.700 4.700 0 1 1 0 9.400a4.700 4.700 0 1 1 0-9.400Z",
        ["Square"] = "M5.500 5.500h13v13h-13ZM8.200 8.200v7.600h7.600V8.200Z",
        ["Triangle"] = "M12 4 20.500 18.500h-17ZM12 9.300 8.200 15.800h7.600Z",
        ["Up"] = "M12 5 18.500 12H14v7h-4v-7H5.500Z",
        ["Down"] = "M12 19 5.500 12H10V5h4v7h4.500Z",
        ["Left"] = "M5 12 12 5.500V10h7v4h-7v4.500Z",
        ["Right"] = "M19 12 12 18.500V14H5v-4h7V5.500Z",
        ["Plus"] = "M10.500 5h3v5.500H19v3h-5.500V19h-3v-5.500H5v-3h5.500Z",
        ["Minus"] = "M5 10.500h14v3H5Z",
        ["LeftButton"] = Mouse + "M11 5.500V11H7.500V9A4.500 4.500 0 0 1 11 5.500Z",
        ["RightButton"] = Mouse + "M13 5.500V11h3.500V9A4.500 4.500 0 0 0 13 5.500Z",
        ["MiddleButton"] = Mouse + "M11 6h2v5h-2Z",
    };

    private const string Mouse = "M12 2.500A6.500 6.500 0 0 0 5.500 9v6a6.500 6.500 0 0 0 13 0V9A6.500 6.500 0 0 0 12 2.500Z"
        + "M12 4A5 5 0 0 1 17 9v6a5 5 0 0 1-10 0V9A5 5 0 0 1 12 4Z";

    private readonly string _label;
    private readonly SKColor _color;
    private readonly SKColor _rim;
    private readonly string? _sign;
    private readonly (float size, float drop) _fit;

    private ButtonCap(string label, SKColor color, SKColor rim, string? sign)
    {
        _label = label;
        _color = color;
        _rim = rim;
        _sign = sign ?? _signs.GetValueOrDefault(label);
        _fit = Fit(label);
        Aspect = label.Length == 1 || _sign is not null ? 1 : WidthOf(label) * LabelSize + 0.5f;
    }

    public float Aspect { get; }
    public bool IsPlain => false;

    private bool IsKey => _color == _light;
    private bool IsMarked => _rim != Darker(_color);

    public static ButtonCap Of(Key key) => Get(KeyLabels.Of(key), _light);
    public static ButtonCap Of(MouseControl control) => Get(control.ToString(), _light);
    public static ButtonCap Of(Sprite picture) => Get(picture.Name, _grey, picture.path);
    public static ButtonCap Of(GamepadControl control, GamepadStyle style) =>
        Get(Shorten(GamepadLabels.Of(style, control)), ColorOf(control));

    /// <summary>
    /// Returns the button for an action, on the keyboard or pad that the player used last. The name may also be that of a key or control.
    /// Any other name becomes the label of a plain button.
    /// </summary>
    public static ButtonCap Find(string name, ActionSet? player)
    {
        if (name.Split('.') is [var family, var member] && FindIn(family, member) is { } named) return named;
        var style = player?.ShownPad?.Style ?? GamepadStyle.Unknown;
        if (player?.Find(name)?.CapFor(player.ShownInput, style) is { } cap) return cap;
        if (Enum.TryParse<Key>(name, out var key)) return Of(key);
        if (Enum.TryParse<MouseControl>(name, out var button)) return Of(button);
        return Enum.TryParse<GamepadControl>(name, out var control) ? Of(control, style) : Get(name, _grey);
    }

    /// <summary>Returns the same picture with a rim in a player's colour.</summary>
    public ButtonCap In(Color player) => Get(_label, _color, (SKColor)new SKColorF(player.R, player.G, player.B), _sign);

    public void Draw(SKCanvas canvas, float height)
    {
        var rim = MathF.Max(1, height * (IsMarked ? 0.09f : 0.05f));
        var box = new SKRect(rim, rim, height * Aspect - rim, height - rim);
        var corner = IsKey ? height * 0.2f : height / 2;
        using var paint = new SKPaint { IsAntialias = true, Color = _rim };
        canvas.DrawRoundRect(box, corner, corner, paint);
        box.Inflate(-rim, -rim);
        if (IsKey) box.Bottom -= rim;
        paint.Color = _color;
        canvas.DrawRoundRect(box, corner - rim, corner - rim, paint);
        paint.Color = IsKey ? _dark : SKColors.White;
        DrawLabel(canvas, box, height, paint);
    }

    /// <summary>
    /// Returns a button that is the same for every player: <c>Key.Space</c>, or a pad's style and control as in <c>Switch.South</c>. Null
    /// if there is none.
    /// </summary>
    private static ButtonCap? FindIn(string family, string member)
    {
        if (family == nameof(Key)) return Enum.TryParse<Key>(member, out var key) ? Of(key) : null;
        return Enum.TryParse<GamepadStyle>(family, out var style) && Enum.TryParse<GamepadControl>(member, out var control)
            ? Of(control, style)
            : null;
    }

    private void DrawLabel(SKCanvas canvas, SKRect box, float height, SKPaint paint)
    {
        if (_sign is not null)
        {
            using var path = SKPath.ParseSvgPathData(_sign);
            var scale = height * 0.8f / 24;
            canvas.Translate(box.MidX - 12 * scale, box.MidY - 12 * scale);
            canvas.Scale(scale);
            canvas.DrawPath(path, paint);
            return;
        }
        var (size, drop) = _fit;
        using var font = new SKFont(FontFace.Bold.Typeface, height * size) { Subpixel = true, Hinting = SKFontHinting.None };
        canvas.DrawText(_label, box.MidX, box.MidY + font.Size * drop, SKTextAlign.Center, font, paint);
    }

    /// <summary>
    /// Returns the label's font size as a share of the picture's height, and how far its baseline is below the middle, as a share of the
    /// font size.
    /// </summary>
    private static (float size, float drop) Fit(string label)
    {
        // Measured at a large font size, since the result is in whole pixels.
        using var font = new SKFont(FontFace.Bold.Typeface, 100);
        font.MeasureText(label, out var ink);
        const float drop = FontFace.CapHeight / 2;
        if (ink.Height >= font.Size * FontFace.CapHeight * SpeckHeight) return (LabelSize, drop);
        return (LabelSize * SpeckGrowth, drop - SpeckLift * (drop + ink.MidY / font.Size));
    }

    private static ButtonCap Get(string label, SKColor color, string? sign = null) => Get(label, color, Darker(color), sign);

    private static ButtonCap Get(string label, SKColor color, SKColor rim, string? sign)
    {
        if (!_made.TryGetValue((label, color, rim), out var cap)) _made[(label, color, rim)] = cap = new(label, color, rim, sign);
        return cap;
    }

    private static float WidthOf(string label)
    {
        using var font = new SKFont(FontFace.Bold.Typeface, 1) { Subpixel = true, Hinting = SKFontHinting.None };
        return font.MeasureText(label);
    }

    /// <summary>Returns the colour for the position of a button on the pad, whatever is printed on the button.</summary>
    private static SKColor ColorOf(GamepadControl control) => control switch
    {
        GamepadControl.South => new(0xff3f9e63),
        GamepadControl.East => new(0xffd24a5a),
        GamepadControl.West => new(0xff3f78d2),
        GamepadControl.North => new(0xffd9962b),
        _ => _grey,
    };

    private static SKColor Darker(SKColor color) => new((byte)(color.Red * 0.66f), (byte)(color.Green * 0.66f), (byte)(color.Blue * 0.66f));

    /// <summary>
    /// Returns a short label. The left stick does the same as the directional pad, so both are shown as plain arrows. The right stick is
    /// named, since nothing else does the same.
    /// </summary>
    private static string Shorten(string label) => label switch
    {
        "RightStickLeft" => "RS←",
        "RightStickRight" => "RS→",
        "RightStickUp" => "RS↑",
        "RightStickDown" => "RS↓",
        _ => label.Replace("DPad", "").Replace("LeftStick", ""),
    };
}
