namespace CornerOffice.Meta;

/// <summary>A card that is chosen before a run. It grows under a cursor.</summary>
public abstract class ChoiceCard : Behaviour, IMultiplePlayerCursorHandler
{
    private const float EnlargedScale = 1.2f;

    public ScaleSpringBounce bounce = null!;

    /// <summary>Whether the card is enlarged.</summary>
    [NotAuthored] public bool hasIncreased;

    [Authored] private protected EffectSoundBank? _hoverOverSound;
    [Authored] private protected EffectSoundBank? _noClickSound;

    public abstract void OnSelect(Player player);
    public abstract void OnDeselect(Player player);
    public abstract void OnClick(Player player);
    public RectTransform? RectToFill() => null;

    private protected void Enlarge()
    {
        if (hasIncreased) return;
        hasIncreased = true;
        bounce.SetTargetScale(EnlargedScale);
        bounce.Bounce(xM: 1.004f, xSpeed: -1, yM: 0.5f, ySpeed: 15);
    }

    private protected void Shrink()
    {
        hasIncreased = false;
        bounce.SetTargetScale(1);
    }

    private protected void Refuse(float rumbleSeconds, float rumbleStrength)
    {
        _noClickSound.Play(Transform.Position);
        UIShake.TryRumble(rumbleSeconds, rumbleStrength, speedM: 2);
    }
}
