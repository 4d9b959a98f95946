namespace CornerOffice.Flow;

/// <summary>The base class of transitions from a menu to the next scene: a disc grows over the screen, while the music fades.</summary>
public abstract class MaskTransition : Behaviour
{
    private const float MusicFadeSpeed = 0.14f;
    private const float GrowAcceleration = 8;
    private const float FirstScale = 0.002f;

    private static readonly Vector3 _fullScale = new(5, 5, 0.1f);

    /// <summary>The object that shows that the choice is made.</summary>
    [Authored] private protected GameObject _thumbScreen = null!;

    [Authored] private protected GameObject _loadingText = null!;
    [Authored] private protected Transform _maskSphereTransform = null!;
    [Authored] private protected AudioSource? _music;

    /// <summary>Seconds from the start of the transition until the next scene is loaded.</summary>
    [Authored] private protected float _transitionDelay = 2;

    private float _growSpeed;
    private int _frameCount;
    private bool _hasLoaded;

    public bool IsTransitioning { get; private set; }

    protected abstract SceneReference? NextScene { get; }

    protected override void OnCreate()
    {
        _thumbScreen.SetActive(false);
        _loadingText.SetActive(false);
        _maskSphereTransform.GameObject.SetActive(false);
    }

    protected override void OnFrame()
    {
        if (!IsTransitioning || _hasLoaded) return;
        if (_transitionDelay <= 0)
        {
            _hasLoaded = true;
            SceneController.LoadScene(NextScene);
            return;
        }
        _transitionDelay -= Time.Delta;
        _loadingText.SetActive(_transitionDelay <= 0);
        if (_music != null) _music.Volume = Mathf.MoveTowards(_music.Volume, 0, MusicFadeSpeed * Time.Delta);
        if (_frameCount++ > 0) GrowMask();
    }

    public virtual void StartTransition()
    {
        IsTransitioning = true;
        _thumbScreen.SetActive(true);
    }

    private void GrowMask()
    {
        var scale = _maskSphereTransform.GameObject.ActiveSelf ? _maskSphereTransform.LocalScale : Vector3.One * FirstScale;
        _maskSphereTransform.GameObject.SetActive(true);
        _growSpeed += GrowAcceleration * Time.Delta;
        scale = Vector3.MoveTowards(scale, _fullScale, (_growSpeed + 1) * Time.Delta);
        _maskSphereTransform.LocalScale = Vector3.Lerp(scale, _fullScale, 0.05f * Time.Delta);
    }
}
