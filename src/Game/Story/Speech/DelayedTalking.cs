namespace CornerOffice.Story;

/// <summary>Makes a character say something after a delay, such as a greeting when a hero comes near.</summary>
public sealed class DelayedTalking : DelayedAct
{
    private const float MumbleSeconds = 0.25f;

    public LocalisedString speechBubbleKey = new();

    /// <summary>The words to say if there is no text key.</summary>
    public string message = "";

    public CharacterMovementState? playState;

    /// <summary>The side to which the character turns: 1 for the right, -1 for the left, 0 for the middle of the floor.</summary>
    public int forceFacingDirection;

    [Authored] private EffectSoundBank? _voiceLine;

    /// <summary>
    /// Whether the character talks without waiting for a hero. It then plays its voice line and moves its mouth, without a speech bubble.
    /// </summary>
    [Authored] private bool _autoTalk;

    /// <summary>How many storeys above the speaker the hero must be.</summary>
    [Authored] private int _floorOffset;

    [Authored] private bool _waitUntilStanding;

    private bool HasAudience =>
        FindAudience(_floorOffset) != null && !(_waitForNotWorkingPlayer && UnitManager.Instance.AreAllHeroesWorking);

    protected override void OnBegin() =>
        Character.ForceFacingDirection(forceFacingDirection != 0 ? forceFacingDirection : -Mathf.SideOf(Transform.Position.X));

    protected override void OnFrame()
    {
        if (!IsCountingDown || (_waitUntilStanding && !Character.IsNearGround())) return;
        if ((!_autoTalk && !HasAudience) || !CountDown()) return;

        if (_autoTalk || HasRightFaction) Speak();
        if (_destroyAfterwards) Destroy(this);
    }

    /// <summary>Makes a character play a sound after a short random delay, so that a crowd does not answer all at once.</summary>
    public static void AnswerSoon(Unit unit, EffectSoundBank sound) =>
        unit.GameObject.AddComponent<DelayedTalking>().Setup(Random.Range(0.25f, 0.45f), sound, movementState: null);

    public void Setup(float delay, EffectSoundBank? sound, CharacterMovementState? movementState)
    {
        SetupOnce(delay);
        _voiceLine = sound;
        playState = movementState;
        _autoTalk = true;
    }

    private void Speak()
    {
        _voiceLine.Play(Character.Unit.Position);
        if (Character.TalkingHead is { } head) Talk(head);
        if (forceFacingDirection != 0) Character.ForceFacingDirection(forceFacingDirection);
        if (playState != null) Character.PlayMovementState(playState, forceInterrupt: true);
        ConsiderBecomingAgressive();
    }

    private void Talk(TalkingHead head)
    {
        if (_autoTalk || HasAnotherSaidIt()) head.Talk(MumbleSeconds);
        else if (speechBubbleKey.key.Length > 0) head.Say(speechBubbleKey.Localise());
        else
        {
            head.Say(message);
            Log.Info($"No localizations for {message}");
        }
    }

    /// <summary>
    /// Returns whether another character on the same storey has already said the same words. A character who has died since counts, too.
    /// </summary>
    private bool HasAnotherSaidIt()
    {
        if (speechBubbleKey.IsEmpty) return false;
        foreach (var other in Scenes.FindAll<DelayedTalking>())
            if (other != this && other._delay <= 0 && other.Character.Floor == Character.Floor
                && other.speechBubbleKey.key == speechBubbleKey.key)
                return true;
        return false;
    }
}
