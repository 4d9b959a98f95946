namespace CornerOffice.Presentation;

/// <summary>Flashes an image when a player with a living hero presses an attack button.</summary>
public sealed class InputResponseAnimation : Behaviour
{
    public delegate bool InputIsSuccessCheck();

    /// <summary>
    /// Whether the image responds to buttons at all. <see cref="RespondsToPrimary"/> and <see cref="RespondsToSecondary"/> say to which.
    /// </summary>
    public bool RespondsToDefaultPlayerInputs = true;

    /// <summary>Not used. The image flashes for every player.</summary>
    public int PlayerRespondsTo;
    public bool RespondsToPrimary;
    public bool RespondsToSecondary;

    /// <summary>Not implemented, like <see cref="ShouldRotateSpring"/>: both only log a warning.</summary>
    public bool ShouldScaleSpring;
    public Transform? ScaleTransform;
    public float ScaleAmount;
    public bool ShouldRotateSpring;
    public Transform? RotateTransform;
    public float RotateAmount;
    public bool ShouldColorFade;
    public Image? ImageToColorFade;
    public Color ColorToFadeToDefault = Color.White;
    public Color ColorToFadeToOnFail = Color.Red;
    public float ColorFadeSpeed = 10;

    private Color _startingImageColor;

    /// <summary>Returns whether a press had an effect. If it is null, every press counts as a success.</summary>
    public InputIsSuccessCheck? InputCheckMethod { get; set; }

    private Image? FadingImage => ShouldColorFade ? ImageToColorFade.OrNull() : null;

    protected override void OnBegin()
    {
        if (ImageToColorFade != null) _startingImageColor = ImageToColorFade.Color;
    }

    protected override void OnFrame()
    {
        if (!UnitManager.HasInstance) return;
        if (RespondsToDefaultPlayerInputs && IsPressed()) Respond();
        if (FadingImage is { } image) image.Color = Color.Lerp(image.Color, _startingImageColor, Time.Delta * ColorFadeSpeed);
    }

    private bool IsPressed()
    {
        foreach (var hero in UnitManager.Instance.LivingHeroes)
        {
            if (hero.PlayerInput is not { } input) continue;
            if ((RespondsToPrimary && input.PressPrimary()) || (RespondsToSecondary && input.PressSecondary())) return true;
        }
        return false;
    }

    private void Respond()
    {
        if (ShouldScaleSpring && ScaleTransform != null) WarnOfMissingSpring("Scale");
        if (ShouldRotateSpring && RotateTransform != null) WarnOfMissingSpring("Rotate");
        if (FadingImage is { } image) image.Color = InputCheckMethod?.Invoke() == false ? ColorToFadeToOnFail : ColorToFadeToDefault;
    }

    private static void WarnOfMissingSpring(string kind) =>
        Log.Warning($"InputResponseAnimation - {kind} Spring not implemented (Waiting for new frame work and spring classes");
}
