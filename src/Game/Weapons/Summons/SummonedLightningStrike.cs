namespace CornerOffice.Weapons;

/// <summary>A mark that shrinks below a hero, until lightning strikes it.</summary>
public sealed class SummonedLightningStrike : SummonedAttack
{
    private const float CloudHeight = 8;
    private const float BoltSeconds = 0.126f;
    private const float AfterglowSeconds = 0.3f;
    private const float ThinnestGround = 0.2f;

    /// <summary>
    /// The number of seconds before the strike at which <see cref="_aboveTransform"/> moves from above the caster to above the mark.
    /// </summary>
    private const float GatheringSeconds = 0.4f - 0.066f;

    /// <summary>Seconds until the lightning. The clip that shows the lightning must be timed to match.</summary>
    [Authored] private float _delay = 2;

    /// <summary>Has no effect: the line of lightning from here to the mark is requested, but never shown.</summary>
    [Authored] private Transform _aboveTransform = null!;

    /// <summary>
    /// Has no effect: the explosion is requested, but never created. What hurts the hero is the <see cref="Explosion"/> on this object,
    /// which a clip sets off.
    /// </summary>
    [Authored, Template] private Explosion? _explosion;

    private bool _hasAssignedPosition;

    protected override void OnFrame()
    {
        StandOnGround();
        CountDown();
        _targetTransform.LocalScale = Vector3.Lerp(_targetTransform.LocalScale, Vector3.One * 0.1f, Time.Delta * 0.5f);
        if (_delay < GatheringSeconds) _aboveTransform.Position = Transform.Position.PlusY(CloudHeight);
    }

    public override void AssignPosition()
    {
        if (_hasAssignedPosition)
        {
            Log.Info("Lightning trying to reassign position");
            return;
        }
        base.AssignPosition();
        _hasAssignedPosition = true;
        if (Unit is not { } caster) return;
        _aboveTransform.Position = caster.HeadPosition.PlusY(CloudHeight);
        EffectsController.CreateArcLine(caster.Movement.Head.Transform, _aboveTransform);
        caster.Movement.CharacterColors.Flash();
    }

    private void StandOnGround()
    {
        const int mask = LayerMasks.Ground | LayerMasks.PlayerProjectile;
        if (!Physics.SphereCast(Transform.Position.PlusY(6), 0.25f, Vector3.Down, out var hit, 10, mask)) return;
        var size = hit.Collider.Bounds.Size;
        if (size.X > ThinnestGround && size.Z > ThinnestGround) Transform.SetY(hit.Point.Y);
    }

    private void CountDown()
    {
        var before = _delay;
        _delay -= Time.Delta;
        if (before > 0 && _delay <= 0) EffectsController.CreateLightningLine(_aboveTransform, Transform);
        if (before <= -BoltSeconds || _delay > -BoltSeconds) return;
        RequestExplosion(_explosion, Transform.Position.PlusY(0.4f));
        Destroy(GameObject, AfterglowSeconds);
    }
}
