/*
 * Counts down once the scene has been loaded for a moment, then starts a screen transition whose
 * callback loads the next scene. From then on, each frame lowers the sounds instead of counting.
 */
namespace CornerOffice.Flow;

/// <summary>Ends a scene after some time, and fades out its sounds.</summary>
public sealed class SkipSceneAfterTime : Behaviour
{
    private const float GraceAfterLoad = 0.1f;
    private const float VolumeSpeed = 0.15f;
    private const float PitchSpeed = 0.5f;
    private const float LowestPitch = 0.33f;

    /// <summary>Seconds until the scene ends.</summary>
    public float delay = 10;

    [Authored] private SceneReference? _sceneToLoad;
    [Authored] private AudioSource[] _audioSources = [];

    private bool _hasSkipped;

    protected override void OnFrame()
    {
        if (_hasSkipped) RunSoundsDown();
        else if (Time.SinceSceneLoad > GraceAfterLoad) CountDown();
    }

    private void CountDown()
    {
        delay -= Time.Delta;
        if (delay > 0) return;
        // Set before leaving, so that later frames can't start a second transition.
        _hasSkipped = true;
        var hero = UnitManager.HasInstance ? UnitManager.Instance.GetLeadingHero() : null;
        ScreenTransitionOverlay.Instance.Leave(
            ETransitionType.Hole, hero?.Movement.Torso.Transform, () => SceneController.LoadScene(_sceneToLoad));
    }

    private void RunSoundsDown()
    {
        foreach (var source in _audioSources)
        {
            // At 0.15 per second, a volume of 1 takes about 6.7 seconds to reach 0, while a pitch
            // of 1 reaches 0.33 in 1.34 seconds.
            source.Volume = Mathf.MoveTowards(source.Volume, 0, VolumeSpeed * Time.Delta);
            source.Pitch = Mathf.MoveTowards(source.Pitch, LowestPitch, PitchSpeed * Time.Delta);
        }
    }
}
