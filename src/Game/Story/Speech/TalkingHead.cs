namespace CornerOffice.Story;

/// <summary>A head that talks. It splits into two halves, the upper one moves up and down, and a bubble shows the words.</summary>
public sealed class TalkingHead : Behaviour
{
    private const string IdleClip = "TalkingHead_Idle";
    private const string TalkClip = "TalkingHead_Talk";
    private const float LongestFadeSeconds = 0.25f;
    private const float TurnRate = 25;

    [Authored, Template] private SpeechBubble _bubbleTemplate = null!;

    /// <summary>The closed head.</summary>
    [Authored] private Renderer _sphereRenderer = null!;

    [Authored] private Renderer[] _halfSphereRenderers = [];
    [Authored] private GameObject _topHalfHolder = null!;
    [Authored] private bool _isMute;

    /// <summary>Whether the head turns to the viewer while it talks, in levels that are seen from the side.</summary>
    [Authored] private bool _faceCamera = true;

    private Animation _animation = null!;
    private SpeechBubble? _bubble;
    private Routine? _hideSphereHalvesRoutine;
    private float _talkTime;
    private float _lastTalkFadeTime;

    public bool IsTalking { get; private set; }
    public Transform TopHalfTransform => _topHalfHolder.Transform;

    /// <summary>The bubble. It is created when code first asks for it, because most heads never talk.</summary>
    public SpeechBubble SpeechBubble
    {
        get
        {
            if (_bubble != null) return _bubble;
            _bubble = Instantiate(_bubbleTemplate);
            _bubble.followObject = Transform;
            return _bubble;
        }
    }

    protected override void OnCreate()
    {
        _animation = RequireComponent<Animation>();
        ShowHalves(false);
    }

    protected override void OnFrame()
    {
        if (_talkTime <= 0)
        {
            if (IsTalking) Transform.LocalRotation = Quaternion.Lerp(Transform.LocalRotation, Quaternion.Identity, TurnRate * Time.Delta);
            return;
        }
        if (_faceCamera && !LevelManager.MovingOnXZ) TurnToCamera();
        _talkTime -= Time.Delta;
        if (_talkTime <= 0) CloseMouth();
    }

    /// <summary>
    /// Stops talking at once, because the routine that ends the speech may stop with this component. A story sequence would then wait
    /// forever.
    /// </summary>
    protected override void OnDisable()
    {
        _talkTime = 0;
        if (IsTalking) FallSilent();
    }

    protected override void OnDestroy()
    {
        if (_bubble != null) Destroy(_bubble.GameObject);
    }

    /// <summary>Says a text in a round bubble, for as long as it takes to read.</summary>
    public void Say(string text) => Talk(text, SpeechBubble.SpeechBubbleStyle.Round, time: -1);

    /// <summary>Moves the mouth without any words.</summary>
    public void Talk(float time) => Talk("", SpeechBubble.SpeechBubbleStyle.Round, time);

    /// <summary>
    /// Says a text for a number of seconds. A very short time is lengthened, but with a time of 0 nothing is said. With a negative time,
    /// the text is shown for as long as it takes to read.
    /// </summary>
    public void Talk(string text, SpeechBubble.SpeechBubbleStyle bubbleStyle, float time)
    {
        if (_isMute || time == 0 || !Enabled || !GameObject.ActiveInHierarchy) return;
        IsTalking = true;
        _talkTime = text.Length > 0 ? SpeechBubble.ChooseSeconds(text, time) : time;
        if (text.Length > 0) SpeechBubble.Talk(text, bubbleStyle, _talkTime);

        StopRoutine(_hideSphereHalvesRoutine);
        ShowHalves(true);
        PutFaceOnTopHalf();
        _lastTalkFadeTime = MathF.Min(_talkTime / 3, LongestFadeSeconds);
        _animation.Play(IdleClip);
        _animation.CrossFade(TalkClip, _lastTalkFadeTime);
    }

    /// <summary>Stops talking at once, and hides the bubble.</summary>
    public void StopTalking()
    {
        _talkTime = 0;
        if (IsTalking) FallSilent();
        if (_bubble != null) _bubble.GameObject.SetActive(false);
    }

    private void CloseMouth()
    {
        _animation.CrossFade(IdleClip, _lastTalkFadeTime);
        _hideSphereHalvesRoutine = StartRoutine(HideSphereHalves());
    }

    private void TurnToCamera()
    {
        if (Camera.Main is not { } camera) return;
        var wanted = Quaternion.LookRotation(camera.Transform.Position - Transform.Position);
        Transform.Rotation = Quaternion.Lerp(Transform.Rotation, wanted, TurnRate * Time.Delta);
    }

    /// <summary>Moves eyes, hair and hats to the upper half of the head, so that they move with it.</summary>
    private void PutFaceOnTopHalf()
    {
        var head = Transform.Parent!;
        for (var i = head.ChildCount - 1; i >= 0; i--)
        {
            var part = head.GetChild(i);
            if (part != Transform && part.GetComponentInChildren<Collider>(true) == null) part.SetParent(TopHalfTransform);
        }
    }

    private IEnumerator HideSphereHalves()
    {
        yield return Wait.Seconds(_lastTalkFadeTime);
        FallSilent();
    }

    private void FallSilent()
    {
        _animation.Stop();
        Transform.LocalRotation = Quaternion.Identity;
        ShowHalves(false);
        IsTalking = false;
    }

    private void ShowHalves(bool show)
    {
        _sphereRenderer.Enabled = !show;
        foreach (var half in _halfSphereRenderers) half.Enabled = show;
    }
}
