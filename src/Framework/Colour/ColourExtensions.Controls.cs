namespace CornerOffice.Framework;

/// <content>Functions for <see cref="SelectableColors"/>, which hold a control's colour in each of its states.</content>
public static partial class ColourExtensions
{
    /// <summary>Returns white for every state. The colours of <paramref name="block"/> make no difference.</summary>
    public static SelectableColors WithDefaultValues(this SelectableColors block) => new()
    {
        normal = Color.White,
        highlighted = Color.White,
        pressed = Color.White,
        selected = Color.White,
        disabled = Color.White,
        multiplier = 1,
        fadeDuration = 0.1f,
    };

    public static SelectableColors Duplicated(this SelectableColors block) => block;
    public static SelectableColors Mulitplied(this SelectableColors block, Color colour) => block.Changed(own => own * colour);

    public static SelectableColors Shifted(this SelectableColors block, float hueShiftAmount, float saturationShiftAmount,
        float valueShiftAmount) =>
        block.Changed(own => own.WithHSVShift(hueShiftAmount, saturationShiftAmount, valueShiftAmount));

    private static SelectableColors Changed(this SelectableColors block, Func<Color, Color> change) => block with
    {
        normal = change(block.normal),
        highlighted = change(block.highlighted),
        pressed = change(block.pressed),
        selected = change(block.selected),
        disabled = change(block.disabled),
    };
}
