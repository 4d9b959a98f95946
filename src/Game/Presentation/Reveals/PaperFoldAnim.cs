namespace CornerOffice.Presentation;

/// <summary>A paper strip in a chain of strips that unfold one after the other, in real time.</summary>
public sealed class PaperFoldAnim : Behaviour
{
    private const float NextUnfoldsAt = 0.9f;
    private const float PreviousFoldsAt = 0.04f;

    [Authored] private PaperFoldAnim? _nextPaperAnim;
    [Authored] private float _foldTime = 0.2f;
    [Authored] private float _unfoldedAngle;
    [Authored] private float _foldedAngle = -30;

    private PaperFoldAnim? _prevPaperAnim;
    private float _randomFoldTime = 0.2f;
    private bool _unfolding;
    private bool _folding;
    private float _counter;
    private bool _hasTriggeredNextAnim;

    protected override void OnCreate()
    {
        SetFoldAmount(0);
        if (_nextPaperAnim != null) _nextPaperAnim.SetParentPaperAnim(this);
    }

    protected override void OnFrame()
    {
        if (!_unfolding && !_folding) return;
        _counter = Mathf.Clamp(_counter + (_unfolding ? Time.RealDelta : -Time.RealDelta), 0, _randomFoldTime);
        var amount = _counter / _randomFoldTime;
        SetFoldAmount(amount);
        if (_hasTriggeredNextAnim || (_unfolding ? amount < NextUnfoldsAt : amount > PreviousFoldsAt)) return;

        _hasTriggeredNextAnim = true;
        if (_unfolding && _nextPaperAnim != null) _nextPaperAnim.Unfold();
        if (_folding && _prevPaperAnim != null) _prevPaperAnim.Fold();
    }

    public void SetParentPaperAnim(PaperFoldAnim anim) => _prevPaperAnim = anim;

    /// <summary>Sets how far the strip is unfolded. 0 is folded, 1 is flat.</summary>
    public void SetFoldAmount(float m)
    {
        Transform.LocalEulerAngles = new(0, 0, Mathf.Lerp(_foldedAngle, _unfoldedAngle, m));
        Transform.LocalScale = new(Mathf.Clamp01(m), 1, 1);
    }

    /// <summary>Unfolds this strip, and after it the later ones. Later strips that are still folding stop until it is their turn.</summary>
    public void Unfold()
    {
        Start(unfolding: true, _foldTime * Random.Range(0.4f, 0.8f));
        for (var strip = this; strip != null; strip = strip._nextPaperAnim) strip._folding = false;
    }

    public void Fold() => Start(unfolding: false, _foldTime * Random.Range(0.2f, 0.5f));

    public void FoldFromEnd()
    {
        _unfolding = false;
        if (_nextPaperAnim != null) _nextPaperAnim.FoldFromEnd();
        else Fold();
    }

    /// <summary>Folds this strip and all later ones at once, without an animation.</summary>
    public void FoldAtOnce()
    {
        _unfolding = _folding = false;
        _counter = 0;
        SetFoldAmount(0);
        if (_nextPaperAnim != null) _nextPaperAnim.FoldAtOnce();
    }

    private void Start(bool unfolding, float seconds)
    {
        _unfolding = unfolding;
        _folding = !unfolding;
        _hasTriggeredNextAnim = false;
        _randomFoldTime = seconds;
    }
}
