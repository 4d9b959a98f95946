namespace CornerOffice.Moves;

/// <summary>The card of a move on the screen.</summary>
public sealed class MoveUI : Behaviour
{
    private const float FlashTime = 0.1f;

    [Authored] private EffectSoundBank? _cantPerformSound;

    private float _flashTime;

    /// <summary>Right after somebody wanted the move too soon.</summary>
    public bool IsFlashing => _flashTime > 0;

    protected override void OnFrame() => _flashTime -= Time.RealDelta;

    public void PingCantPerformCooldown()
    {
        if (IsFlashing) return;
        _cantPerformSound.Play();
        _flashTime = FlashTime;
    }
}
