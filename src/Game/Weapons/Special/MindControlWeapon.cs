namespace CornerOffice.Weapons;

/// <summary>Lets the player who has fired it control an enemy while the gun is held.</summary>
public sealed class MindControlWeapon : BeamGun
{
    private const int BeamPoints = 20;
    private const float NeutralSeconds = 10;

    /// <summary>
    /// If this is null, the enemy keeps its head when the control has ended. Otherwise, the enemy can lose it. The explosion itself is
    /// never created, because <see cref="EffectsController"/> ignores all requests.
    /// </summary>
    [Template] public Explosion? explosionPrefab;

    /// <summary>A quarter of this number is the delay between the end of the control and the loss of the head, in seconds.</summary>
    public float explosionDelay = 1.5f;

    [Authored] private LineRenderer _beamLine = null!;
    [Authored] private bool _explodeMindControlledUnit;
    [Authored] private CharacterMovementState? _explosionMovementState;
    [Authored] private float _headExplosionGrowth = 0.0025f;

    private CharacterMovement? _mindControlledCharacter;
    private bool _hasTakenControl;

    private CharacterMovement? LivingPuppet => _mindControlledCharacter.OrNull() is { Health.IsAlive: true } puppet ? puppet : null;

    protected override void OnCreate() => _beamLine.PositionCount = BeamPoints;

    protected override void OnPhysicsStep()
    {
        if (!_hasTakenControl) return;
        if (LivingPuppet is not { } puppet) Weapon.EndShowingState();
        else if (puppet.Unit.Faction != FactionType.Neutral) puppet.Unit.AssignNewFaction(FactionType.Neutral, NeutralSeconds);
    }

    protected override void OnLateFrame()
    {
        if (LivingPuppet is not { } puppet)
        {
            _beamLine.GameObject.SetActive(false);
            return;
        }
        var head = puppet.TalkingHead != null ? puppet.TalkingHead.Transform.Position : puppet.Unit.SeenHeadPosition;
        DrawBeam(_beamLine, head);
        _beamLine.SetPosition(BeamPoints - 1, head);
    }

    protected override void OnDisable()
    {
        if (_mindControlledCharacter != null) CoroutineUtils.StartCoroutine(StopMindControl(_mindControlledCharacter));
        (_mindControlledCharacter, _hasTakenControl) = (null, false);
        _beamLine.GameObject.SetActive(false);
    }

    public override void Attack(CharacterMovement character, Weapon weapon)
    {
        base.Attack(character, weapon);
        TryMindControlCharacter();
    }

    /// <summary>
    /// Takes control of the first enemy on the line of fire. If there is none, or if it can't be controlled, the move ends.
    /// </summary>
    public void TryMindControlCharacter()
    {
        Log.Info("Try mindcontrol");
        var unit = PickUnit(out var met);
        if (met != null) Log.Info($"Try mindcontrol {met.Name}");
        if (unit != null && unit.CanBeMindControlled) MindControlCharacter(unit);
        else Weapon.EndShowingState();
    }

    public void MindControlCharacter(Unit unit)
    {
        Log.Info($"Grab Character {unit.Name}");
        (_mindControlledCharacter, _hasTakenControl) = (unit.Movement, true);
        if (!unit.Health.IsAlive || Wielder?.Unit.ControllingPlayer is not { } player) return;
        if (unit.AI != null) unit.AI.Enabled = false;
        unit.GetComponent<EnemyInput>()?.SetPlayerInputOverride(player.Input);
    }

    /// <summary>Ends the control. The routine goes on even after the gun is gone.</summary>
    public IEnumerator StopMindControl(CharacterMovement mindControlledCharacter)
    {
        var puppet = mindControlledCharacter;
        Weapon.EndShowingState();
        if (puppet == null || !puppet.Health.IsAlive) yield break;

        Log.Info("StopMindControl ");
        puppet.Unit.AssignNewFaction(FactionType.Enemy, 1);
        if (puppet.AI != null) puppet.AI.Enabled = true;
        puppet.GetComponent<EnemyInput>()?.DisablePlayerInputOverride();
        if (!_explodeMindControlledUnit || explosionPrefab == null) yield break;

        puppet.Head.Transform.LocalScale += Vector3.One * _headExplosionGrowth;
        if (_explosionMovementState != null) puppet.PlayMovementState(_explosionMovementState, forceInterrupt: true);
        if (Wielder is { } wielder) EffectsController.MakeDelayedExplosion(wielder, puppet.Head, explosionPrefab, explosionDelay / 4);
        yield return Wait.Seconds(explosionDelay / 4);
        if (puppet != null) puppet.Head.Transform.LocalScale = Vector3.Zero;
    }
}
