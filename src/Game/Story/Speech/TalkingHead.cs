namespace CornerOffice.Story;

/// <summary>A head that talks: it falls into two halves, of which the upper one flaps, and a bubble shows the words.</summary>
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

    /// <summary>Turns to the viewer while it talks, in side view.</summary>
    [Authored] private bool _faceCamera = true;

    private Animation _animation = null!;
    private SpeechBubble? _bubble;
    private Routine? _hideSphereHalvesRoutine;
    private float _talkTime;
    private float _lastTalkFadeTime;

    public bool IsTalking { get; private set; }
    public Transform TopHalfTransform => _topHalfHolder.Transform;

    /// <summary>Made when it is first needed: most heads never say a word.</summary>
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

    /// <summary>Its routines may end with it, and nobody must wait for a head that is switched off.</summary>
    protected override void OnDisable()
    {
        _talkTime = 0;
        if (IsTalking) FallSilent();
    }

    protected override void OnDestroy()
    {
        if (_bubble != null) Destroy(_bubble.GameObject);
    }

    /// <summary>In a round bubble, for as long as it takes to read.</summary>
    public void Say(string text) => Talk(text, SpeechBubble.SpeechBubbleStyle.Round, time: -1);

    /// <summary>Only moves its mouth.</summary>
    public void Talk(float time) => Talk("", SpeechBubble.SpeechBubbleStyle.Round, time);

    /// <summary>A negative time is taken from the text. No text goes before it can be read.</summary>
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

    /// <summary>In the middle of a word, and its bubble goes with it.</summary>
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

    /// <summary>Eyes, hair and hats are authored on the head; from the first word on they go with its upper half.</summary>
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
