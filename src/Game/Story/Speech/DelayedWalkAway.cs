namespace CornerOffice.Story;

/// <summary>Makes a character turn around and leave.</summary>
public sealed class DelayedWalkAway : DelayedAct
{
    private const float SoonSeconds = 3;
    private const float CloseDistance = 10;

    [Authored] private float _walkTime = 3;

    /// <summary>Whether a long delay ends early when a hero comes close.</summary>
    [Authored] private bool _soonerIfHeroClose;

    protected override void OnFrame()
    {
        if (!IsCountingDown || FindAudience(floorOffset: 0) is not { } hero) return;
        if (_waitForNotWorkingPlayer && hero.Movement.IsBusyWorking()) return;
        if (_soonerIfHeroClose && (hero.Position - Character.Position).WithY(0).Magnitude < CloseDistance)
            _delay = MathF.Min(_delay, SoonSeconds);
        if (!CountDown()) return;

        if (HasRightFaction) WalkAway();
        if (_destroyAfterwards) Destroy(GameObject, _walkTime);
    }

    /// <summary>Sets the act up. The sound and the movement state are ignored: the character leaves in silence.</summary>
    public void Setup(float delay, EffectSoundBank? sound, CharacterMovementState? movementState) => SetupOnce(delay);

    private void WalkAway()
    {
        ConsiderBecomingAgressive();
        if (Character.IsWalkingOnXZPlane || Character.AI == null)
        {
            Character.Input.ForcePlayerInputXZDirection(-Character.Forward, _walkTime);
            return;
        }
        // The AI runs in the direction that the character faces, so the character turns around first.
        Character.ForceFacingDirection(-Character.FacingDirection);
        Character.AI.TransitionToRunningForwardState(_walkTime);
    }
}
