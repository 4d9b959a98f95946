namespace CornerOffice.Story;

/// <summary>A giant who rises behind the tower.</summary>
[AnswersClips]
public sealed class ShareholderGod : Behaviour
{
    private const float RiseSpeed = 8;
    private const float ArrivedDistance = 0.05f;
    private const float NodSpeed = 9;

    [Authored] private TalkingHead _talkingHead = null!;
    [Authored] private Rigidbody _head = null!;

    /// <summary>An object that is moved by <see cref="_startOffset"/> at the beginning, and doesn't rise with the giant.</summary>
    [Authored] private Transform? _holderTeleportPosition;

    /// <summary>The objects that rise.</summary>
    [Authored] private Transform[] _holderTransforms = [];

    /// <summary>The parts of the body. They are kinematic until the giant begins to rise.</summary>
    [Authored] private Rigidbody[] _bodyparts = [];

    /// <summary>The offset from the giant's final position to its start.</summary>
    [Authored] private Vector3 _startOffset;

    [Authored] private Animator _animator = null!;
    [Authored] private string _startAnimationName = "Ponder";
    [Authored] private float _delay = 0.1f;

    private Vector3[] _originalPositions = [];
    private bool _rising = true;
    private bool _firstFrame = true;

    public bool FinishedRising => !_rising;

    protected override void OnCreate()
    {
        _originalPositions = Array.ConvertAll(_holderTransforms, static holder => holder.Position);
        foreach (var holder in _holderTransforms) holder.Position += _startOffset;
        if (_holderTeleportPosition != null) _holderTeleportPosition.Position += _startOffset;
    }

    protected override void OnFrame()
    {
        if (_firstFrame) _firstFrame = false;
        else if (_delay > 0) WaitToRise();
        else if (_rising) Rise();
    }

    /// <summary>Says something, and throws the head back.</summary>
    public void Talk(string text)
    {
        var head = _head.Transform;
        _head.AddForceAtPosition(head.Forward * -NodSpeed, head.TransformPoint(Vector3.Up), ForceMode.VelocityChange);
        _talkingHead.Talk(text, SpeechBubble.SpeechBubbleStyle.SquareJagged, time: -1);
        _talkingHead.SpeechBubble.SetTailDirection(_talkingHead.Transform.Position);
    }

    public void SetAnimation(string animState) => _animator.CrossFade(animState, 1);

    private void WaitToRise()
    {
        _delay -= Time.Delta;
        SetAnimation(_startAnimationName);
        if (_delay > 0) return;
        foreach (var part in _bodyparts) part.IsKinematic = false;
    }

    private void Rise()
    {
        _rising = false;
        for (var i = 0; i < _holderTransforms.Length; i++)
        {
            var holder = _holderTransforms[i];
            holder.Position = Vector3.MoveTowards(holder.Position, _originalPositions[i], RiseSpeed * Time.Delta);
            _rising |= Vector3.Distance(holder.Position, _originalPositions[i]) > ArrivedDistance;
        }
    }
}
