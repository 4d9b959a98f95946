namespace CornerOffice.Presentation;

/// <summary>Sets the width of a bar to the fraction that it shows. The bar is scaled from its left end.</summary>
internal static class BarExtensions
{
    public static void SetFraction(this Transform bar, float fraction)
    {
        if (bar.LocalScale.X != fraction) bar.LocalScale = new(fraction, 1, 1);
    }

    public static void MoveFractionTowards(this Transform bar, float fraction, float maxChange) =>
        bar.SetFraction(Mathf.MoveTowards(bar.LocalScale.X, fraction, maxChange));
}
