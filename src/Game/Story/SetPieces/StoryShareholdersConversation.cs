/*
 * After a delay, activates the gods together, then shakes the camera at intervals until all of
 * them have arrived or the time is up.
 */
namespace CornerOffice.Story;

/// <summary>Makes the shareholders rise and the ground shake.</summary>
public sealed class StoryShareholdersConversation : Behaviour
{
    private const float LongestRumbleSeconds = 2;
    private const float RumbleIntervalSeconds = 0.22f;

    /// <summary>The shareholders. They are inactive until they rise.</summary>
    [Authored] private ShareholderGod[] _gods = [];

    [Authored] private float _delay = 1;

    protected override void OnBegin() => StartRoutine(Release());

    /// <summary>
    /// Also true before the release, because a god counts as rising until it has arrived.
    /// </summary>
    public bool AnyGodIsRising() => Array.Exists(_gods, static god => !god.FinishedRising);

    private IEnumerator Release()
    {
        yield return Wait.Seconds(_delay);
        foreach (var god in _gods) god.GameObject.SetActive(true);
        // Allows ten rumbles at most: the tenth starts with 0.02 seconds left.
        for (var left = LongestRumbleSeconds; left > 0 && AnyGodIsRising(); left -= RumbleIntervalSeconds)
        {
            CameraShake.TryRumble(duration: 1, strengthM: 1.5f);
            yield return Wait.Seconds(RumbleIntervalSeconds);
        }
    }
}
