namespace CornerOffice.Presentation;

/// <summary>A sheet of paper that is made of chains of paper strips.</summary>
public sealed class PaperFoldBackground : Behaviour
{
    /// <summary>The first strip of each chain.</summary>
    [Authored] private PaperFoldAnim[] _anims = [];

    [Authored] private EffectSoundBank? _unfoldSoundEffect;
    [Authored] private EffectSoundBank? _foldSoundEffect;

    private bool _hasUnfolded;

    // A menu may be disabled while its sheet is still folding. The strips are then folded at once, so that the next unfolding starts with a
    // folded sheet.
    protected override void OnDisable()
    {
        if (_hasUnfolded) return;
        foreach (var strip in _anims) strip.FoldAtOnce();
    }

    public void Unfold()
    {
        foreach (var strip in _anims) strip.Unfold();
        _hasUnfolded = true;
        _unfoldSoundEffect.Play();
    }

    public void FoldAway()
    {
        foreach (var strip in _anims) strip.FoldFromEnd();
        _hasUnfolded = false;
        _foldSoundEffect.Play();
    }

    public void ToggleFold()
    {
        if (_hasUnfolded) FoldAway();
        else Unfold();
    }
}
