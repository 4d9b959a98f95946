namespace CornerOffice.States;

/// <summary>
/// Chokes the enemies ahead of the caster from a distance. They hang in the air until the caster drops or throws them. If the caster leaves
/// the state early, they hang there until the state would have ended. With <see cref="useHand"/>, they drop as soon as the caster leaves.
/// </summary>
public sealed partial class ForceChokeMovementState : SlowMovementMovementState
{
    private const float SecondsBetweenGrabs = 0.1f;
    private const float EarliestThrowSeconds = 0.2f;
    private const float GiveUpSeconds = 0.35f;
    private const float ThrowLift = 0.33f;

    // Seconds before the end of the state. If the caster leaves it within DropLead, the victims drop at once. Within DamageLead, the drop
    // also hurts.
    private const float DropLead = 0.4f;
    private const float DamageLead = 0.2f;

    public float duration = 2;

    /// <summary>How many more enemies can be seized.</summary>
    public int chokeCount = 1;

    /// <summary>Whether an attack button throws the victims in the direction that the player holds.</summary>
    public bool humanProjectiles;

    public float launchForce = 5;
    public float range = 10000;
    public float heightOffGround = 1.5f;

    /// <summary>Whether the victims are held at the caster's right fist.</summary>
    public bool useHand;

    public CharacterMovementState chokingMovementState = null!;
    public CharacterMovementState? projectileMovementState;
    public EffectSoundBank? grabSound;
    public EffectSoundBank? strangleLoop;

    /// <summary>How much further back, away from the viewer, the caster stands meanwhile.</summary>
    public float shiftZPos;

    /// <summary>
    /// Whether the victims are hurt once they have hung for 0.4 s, in addition to the damage at the drop. If the caster has left the state
    /// by then, they are hurt even if this is false.
    /// </summary>
    public bool dealDamageTwice = true;

    private List<Victim> _grabbedCharacters = null!;
    private List<Unit> _potentialCharacters = null!;
    private EffectSoundInstance? _strangleLoopInstance;
    private float _grabCounter;
    private bool _hasLaunchedGrabbedCharacters;

    public override void EnterState(CharacterMovement character, CharacterInput input, CharacterPhysics physics)
    {
        (_grabbedCharacters, _potentialCharacters) = ([], []);
        base.EnterState(character, input, physics);
        character.ShiftInDepth(shiftZPos);
    }

    /// <summary>Lists the enemies that can be seized, and seizes the nearest.</summary>
    public override void PerformAction(CharacterMovement character, CharacterPhysics physics, AnimationMessageData? data)
    {
        var ahead = UnitManager.Instance.GetAllEnemiesOnFloorInDirection(character.Unit, character.FacingDirection);
        _potentialCharacters = [.. ahead.Where(unit => DistanceTo(unit) <= range).OrderBy(DistanceTo)];
        if (ahead.Count > 0) GrabNext(character);

        float DistanceTo(Unit unit) => MathF.Abs(unit.X - character.RightHand.WorldCenterOfMass.X);
    }

    public override void RunState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        base.RunState(character, input, physics, time);
        if (!takeFullControl || (humanProjectiles && time > EarliestThrowSeconds)) ReadInput(character, input, time);
        if (character.CurrentMovementState != this) return;
        if (time > duration)
        {
            character.ExitState();
            return;
        }
        if (useHand) HoldAtFist(character);
        LevitateGrabbedCharacters(character, _grabbedCharacters, heightOffGround, dealDamageTwice ? damageData : null, useHand ? 2 : 1);

        if (chokeCount <= 0 || _potentialCharacters.Count == 0) return;
        _grabCounter += Time.Delta;
        if (_grabCounter < SecondsBetweenGrabs) return;
        _grabCounter -= SecondsBetweenGrabs;
        GrabNext(character);
    }

    public override void ExitState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        character.ShiftInDepth(-shiftZPos);
        base.ExitState(character, input, physics, time);
        if (useHand || (!_hasLaunchedGrabbedCharacters && time > duration - DropLead)) Drop(character, hurts: time > duration - DamageLead);
        else if (!_hasLaunchedGrabbedCharacters)
        {
            Log.Info("strangle a while longer");
            CoroutineUtils.StartCoroutine(ContinueStranglingRoutine(character, duration - time, TakeLoop()));
        }
        TakeLoop()?.StopAndDestroy();
    }

    public override void Abandon(CharacterMovement character) => TakeLoop().OrNull()?.StopAndDestroy();

    protected override IEnumerable<string> FindFaults() =>
        humanProjectiles && projectileMovementState == null ? [$"{Name} throws, and has no projectileMovementState"] : base.FindFaults();

    private static Vector3 GetThrowDirection(CharacterMovement character, CharacterInput input)
    {
        var held = Vector3.Zero;
        if (input.HoldingLeft()) held += Vector3.Left;
        if (input.HoldingRight()) held += Vector3.Right;
        if (input.HoldingUp()) held += Vector3.Up;
        if (input.HoldingDown()) held += Vector3.Down;
        var direction = held == Vector3.Zero ? Vector3.Right * character.FacingDirection : held.Normalized;
        return direction.Y < 0.95f ? direction.PlusY(ThrowLift) : direction;
    }

    private void ReadInput(CharacterMovement character, CharacterInput input, float time)
    {
        var isEmpty = _grabbedCharacters.Count == 0;
        var pressesSecondary = LevelManager.Level is { hasSecondaryMoveButton: true } && input.PressSecondaryFixedUpdate();
        if (isEmpty && time > GiveUpSeconds && (useHand || chokeCount < 2)) character.ExitState();
        else if (input.PressPrimaryFixedUpdate() || pressesSecondary) Attack(character, input);
        else if (humanProjectiles && isEmpty && _potentialCharacters.Count == 0) character.ExitState();
        else if (input.PressJumpFixedUpdate() || (!humanProjectiles && !useHand && input.HoldingAnyDirection()))
        {
            // Victims who stay in the air hang there 0.1 s longer than if the caster had stayed.
            duration += 0.1f;
            character.ExitState();
        }
        else if (humanProjectiles && input.HoldsSideways()) character.ForceFacingDirection(input.HoldingLeft() ? -1 : 1);
    }

    private void Attack(CharacterMovement character, CharacterInput input)
    {
        if (!humanProjectiles)
        {
            character.TryAttack(input.PressPrimaryFixedUpdate() ? 0 : 1, forcedInterrupt: true);
            return;
        }
        CoroutineUtils.StartCoroutine(LaunchGrabbedCharacters(character, GetThrowDirection(character, input), TakeLoop()));
        _hasLaunchedGrabbedCharacters = true;
        duration = 0;
        character.ExitState();
    }

    /// <summary>Seizes the next enemy. The attempt counts even if that enemy is gone.</summary>
    private void GrabNext(CharacterMovement character)
    {
        chokeCount--;
        if (_potentialCharacters is not [var next, ..]) return;
        _potentialCharacters.RemoveAt(0);
        if (next != null && next.Health.IsAlive) StartChoking(character, next);
    }

    private void StartChoking(CharacterMovement character, Unit victim)
    {
        var body = victim.Movement;
        grabSound.Play(victim.Position);
        _grabbedCharacters.Add(new(victim));
        body.ForceFacingDirection(Mathf.SideOf(character.Unit.X - victim.X));
        body.AddVelocityToAllBodies(Vector3.Up * 0.4f);
        AddForceForTime.AddForce(body.Spine2.GameObject, Vector3.Up * 3, 0.3f, useVelocityChange: true);
        body.PlayMovementState(chokingMovementState, forceInterrupt: true);
        character.HasDealtDamageTo(victim.Health);
        if (_strangleLoopInstance != null) return;

        // A sound that isn't persistent goes back to the pool when the scene changes. Another sound could then use the instance that this
        // state still refers to, and this state would stop the wrong sound.
        _strangleLoopInstance = strangleLoop.Play(character.Position);
        _strangleLoopInstance?.SetLooping(isLooping: true).SetPersistant(isPersistant: true);
    }

    private void HoldAtFist(CharacterMovement character)
    {
        if (_grabbedCharacters is not [var first, ..] || first.Unit == null) return;
        var fist = character.RightHandEnd.Position;
        var pull = (first.Unit.Movement.Spine2.Transform.TransformPoint(new(0, 0.5f)) - fist).Normalized * Time.Delta;
        character.RightHand.PushAt(Vector3.Up, pull * 20, ForceMode.Impulse);
        character.RightHand.PushAt(Vector3.Down, pull * -10, ForceMode.Impulse);
        foreach (var victim in _grabbedCharacters) victim.HeldX = fist.X + character.FacingDirection * 0.12f;
    }

    /// <summary>Returns the looping sound and forgets it. The caller must stop it.</summary>
    private EffectSoundInstance? TakeLoop()
    {
        var loop = _strangleLoopInstance;
        _strangleLoopInstance = null;
        return loop;
    }
}
