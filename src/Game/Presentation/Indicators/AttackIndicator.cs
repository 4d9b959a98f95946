/*
 * Keeps trails at the striking point of one attack. Setup binds it to a damager and its unit, sets
 * the colours and starts a countdown, which thins one trail and finally deactivates the object.
 * Appear cancels that countdown. In both cases, the position is recalculated late in each frame,
 * and the trails stop growing once the damager is disabled.
 */
namespace CornerOffice.Presentation;

/// <summary>A coloured trail behind the point with which an attack hits. Nothing in the game creates one.</summary>
public sealed class AttackIndicator : Behaviour
{
    private const float FullWidth = 0.2f;

    /// <summary>The distance from a limb's joint to its far end.</summary>
    private const float LimbLength = 0.666f;

    [Authored] private SpriteRenderer _spriteRenderer = null!;
    [Authored] private TrailRenderer _trailRenderer = null!;
    [Authored] private TrailRenderer _smoothTrail = null!;
    [Authored] private Color _enemyColor = Color.Red;

    private Unit? _unit;
    private CollisionDamager? _damager;
    private float _life = 1;
    private float _startLife = 1;
    private bool _movingOnXZ;

    protected override void OnFrame()
    {
        if (_life > 0)
        {
            _life -= Time.Delta;
            // The width shrinks in step with the time left. With a life of 0.5 seconds, 0.25
            // seconds left give 0.25 / 0.5 * 0.2 = 0.1.
            _trailRenderer.StartWidth = _life / _startLife * FullWidth;
            if (_life <= 0) GameObject.SetActive(false);
        }
        if (_damager != null && !_damager.Enabled) _trailRenderer.Emitting = _smoothTrail.Emitting = false;
    }

    protected override void OnLateFrame() => CalculatePosition();

    public void Setup(CollisionDamager damager, Unit unit, float life)
    {
        _life = _startLife = life;
        _damager = damager;
        _unit = unit;
        _movingOnXZ = LevelManager.MovingOnXZ;

        var color = _enemyColor;
        // A hero without a controlling player also gets the enemy colour.
        if (unit is { Faction: FactionType.Hero, ControllingPlayer: { } player })
            _trailRenderer.StartColor = color = player.Details.Colors.attackTrailsColor;
        else _trailRenderer.EndColor = color.WithAlpha(0);
        _spriteRenderer.Color = color;
        _smoothTrail.ColorGradient = new((0, color), (1, color.WithAlpha(0)));
    }

    /// <summary>Shows the indicator without a time limit. Its trails follow it until the attack ends.</summary>
    public void Appear()
    {
        GameObject.SetActive(true);
        // 0 switches off the countdown in OnFrame. Setup must therefore be called before Appear,
        // or it would start the countdown again.
        _life = 0;
        _smoothTrail.Emitting = true;
        CalculatePosition();
    }

    public void CalculatePosition()
    {
        if (_unit == null || _damager == null) return;
        if (_unit.GetComponent<CharacterWeaponVisibility>() is { CurrentWeapon: { IsMelee: true, firePoint: { } tip } })
        {
            Transform.Position = tip.Position;
            return;
        }
        // The offset is in the damager's own space, so it turns and scales with the limb. Outside
        // XZ movement, the result is then moved to the plane z = 0.
        var offset = Vector3.Up * LimbLength;
        if (_unit.Movement.CurrentMovementState is { } state) offset += state.attackIndicatorOffset;
        var position = _damager.Transform.TransformPoint(offset);
        Transform.Position = _movingOnXZ ? position : position.WithZ(0);
    }
}
