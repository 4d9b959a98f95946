namespace CornerOffice.Character;

/// <summary>
/// Makes a part of an enemy's body stick to a wall that the enemy is thrown at. The part can stick if it is covered in glue, or if the
/// enemy is stunned and the attacker has the passive for this.
/// </summary>
public sealed class ConsiderStickingBodyPart : Behaviour
{
    /// <summary>
    /// The chance to stick while the glue is fresh. It is above 1, so that the part sticks for certain until the glue has partly dried.
    /// </summary>
    private const float Certain = 1.8f;
    private const float ChanceWhileStunned = 0.33f;
    private const float FloorSlope = 0.4f;

    /// <summary>The chance that the part sticks while it is covered in glue. It falls as the glue dries.</summary>
    [Authored] private float _chanceToStick = 0.66f;
    [Authored] private EffectSoundBank? _stickSound;

    private Unit _unit = null!;
    private Rigidbody _rigidbody = null!;
    private bool _isCoveredInGlue;
    private bool _climbsLadders;

    protected override void OnCreate()
    {
        _unit = RequireComponentInParent<Unit>();
        _rigidbody = RequireComponent<Rigidbody>();
    }

    protected override void OnBegin() => _climbsLadders = _unit.AI != null && _unit.AI.CanClimbLadders;

    protected override void OnContactBegin(Contact contact)
    {
        var other = contact.Other;
        if (other.GameObject.Layer != LayerNumbers.Ground || other.AttachedBody != null || other.Tag == Tags.Ignore) return;
        if (contact.Points.Count == 0) return;
        if (_unit.Faction == FactionType.Hero || !Sticks(contact)) return;
        if (StickBodyPartToWall.Setup(_unit.Movement, _rigidbody, contact) != null) _stickSound.Play(Transform.Position);
    }

    /// <summary>
    /// Covers the part in glue, so that it sticks to walls and floors. <see cref="EnemyAI.CanClimbLadders"/> is false until the glue has
    /// dried.
    /// </summary>
    public void GuaranteeSticking()
    {
        (_chanceToStick, _isCoveredInGlue) = (Certain, true);
        LetClimbLadders(false);
    }

    public void BecomeLessSticky(float reduceSpeed)
    {
        if (!_isCoveredInGlue) return;
        _chanceToStick -= Time.Delta * reduceSpeed;
        if (_chanceToStick > 0) return;
        _isCoveredInGlue = false;
        LetClimbLadders(_climbsLadders);
    }

    private bool Sticks(Contact contact)
    {
        if (_isCoveredInGlue && _unit.Health.IsAlive && Random.Value < _chanceToStick) return true;
        if (!_isCoveredInGlue && contact.Points[0].Normal.Y >= FloorSlope) return false;
        return _unit.Movement.IsStunned && Random.Value < ChanceWhileStunned && WasHitByStickyHero();
    }

    private bool WasHitByStickyHero()
    {
        var attacker = _unit.Health.LastUnitToCauseDamage;
        return attacker != null && PassiveManager.Current.EnemiesStickToWalls(attacker.Hero);
    }

    private void LetClimbLadders(bool able)
    {
        if (_unit.AI != null) _unit.AI.SetAblilityToClimblLadders(able);
    }
}
