namespace CornerOffice.Story;

/// <summary>Has a character turn round and leave.</summary>
public sealed class DelayedWalkAway : DelayedAct
{
    private const float SoonSeconds = 3;
    private const float CloseDistance = 10;

    [Authored] private float _walkTime = 3;

    /// <summary>A hero who comes close cuts a long delay short.</summary>
    [Authored] private bool _soonerIfHeroClose;

    protected override void OnFrame()
    {
        if (IsWaiting || FindAudience(floorOffset: 0) is not { } hero) return;
        if (_waitForNotWorkingPlayer && hero.Movement.IsBusyWorking()) return;
        if (_soonerIfHeroClose && (hero.Position - Character.Position).WithY(0).Magnitude < CloseDistance)
            _delay = MathF.Min(_delay, SoonSeconds);
        if (!CountDown()) return;

        if (HasRightFaction) WalkAway();
        if (_destroyAfterwards) Destroy(GameObject, _walkTime);
    }

    /// <summary>It leaves in silence, and as it is.</summary>
    public void Setup(float delay, EffectSoundBank? sound, CharacterMovementState? movementState) => SetupOnce(delay);

    private void WalkAway()
    {
        ConsiderBecomingAgressive();
        if (Character.IsWalkingOnXZPlane || Character.AI == null)
        {
            Character.Input.ForcePlayerInputXZDirection(-Character.Forward, _walkTime);
            return;
        }
        // In side view a forced direction moves nobody.
        Character.ForceFacingDirection(-Character.FacingDirection);
        Character.AI.TransitionToRunningForwardState(_walkTime);
    }
}
