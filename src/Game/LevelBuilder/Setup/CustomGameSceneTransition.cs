/*
 * Waits hidden until StartTransition sets the flag and shows the thumb screen and the disc. From
 * then on, OnFrame counts down the delay while it fades the music and grows the disc, and requests
 * the gameplay scene when the delay runs out.
 */
namespace CornerOffice.LevelBuilder;

/// <summary>
/// Starts the game of a company. It shows that the company is approved, covers the screen with a growing disc, and loads the tower.
/// </summary>
public sealed class CustomGameSceneTransition : UIComponent
{
    private const float StartScale = 0.002f;

    private static readonly Vector3 _fullScale = new(5, 5, 0.1f);

    [Authored] private GameObject _thumbScreen = null!;
    [Authored] private float _transitionDelay = 2;
    [Authored] private Transform _maskSphereTransform = null!;
    [Authored] private AudioSource _music = null!;
    [Authored] private SceneReference _gameplayScene = null!;

    private float _growSpeed;
    private bool _isTransitioning;

    protected override void OnCreate()
    {
        _thumbScreen.SetActive(false);
        _maskSphereTransform.GameObject.SetActive(false);
    }

    protected override void OnFrame()
    {
        // The spent delay also ends the updates, so the scene is requested only once. The delay
        // must start above zero.
        if (!_isTransitioning || _transitionDelay <= 0) return;
        _transitionDelay -= Time.Delta;
        if (_transitionDelay <= 0) SceneController.LoadScene(_gameplayScene);
        _music.Volume = Mathf.MoveTowards(_music.Volume, 0, 0.14f * Time.Delta);
        // The growth accelerates: the distance after t seconds is about 4t² + t, so the full
        // scale, about 7.07 away, is reached in roughly 1.2 seconds.
        _growSpeed += 8 * Time.Delta;
        var scale = Vector3.MoveTowards(_maskSphereTransform.LocalScale, _fullScale, (_growSpeed + 1) * Time.Delta);
        _maskSphereTransform.LocalScale = Vector3.Lerp(scale, _fullScale, 0.05f * Time.Delta);
    }

    public void StartTransition()
    {
        _isTransitioning = true;
        _thumbScreen.SetActive(true);
        _maskSphereTransform.LocalScale = Vector3.One * StartScale;
        _maskSphereTransform.GameObject.SetActive(true);
    }
}
