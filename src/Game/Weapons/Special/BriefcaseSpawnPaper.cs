namespace CornerOffice.Weapons;

/// <summary>A briefcase that opens for a moment and spills paper, on which enemies slip.</summary>
public sealed class BriefcaseSpawnPaper : WeaponAttackFunction
{
    private const float OpenSeconds = 0.7f;
    private const float SecondsUntilSpill = 0.35f;
    private const float LidRate = 8;

    [Authored] private EnemyMovementTrigger _spawnTriggerPrefab = null!;

    /// <summary>The hinge, which turns the lid about its z axis.</summary>
    [Authored] private Transform _briefcaseHinge = null!;

    [Authored] private float _briefcaseOpenDegrees = 30;

    private Weapon? _weapon;
    private CharacterMovement? _character;
    private float _currentAngle;
    private float _openTime;
    private float _spawnDelay;

    protected override void OnFrame()
    {
        if (_weapon == null || _character == null) return;
        if (_spawnDelay > 0)
        {
            _spawnDelay -= Time.Delta;
            if (_spawnDelay <= 0) Instantiate(_spawnTriggerPrefab, _weapon.firePoint.Position, Quaternion.Identity).owner = _character.Unit;
        }
        _openTime -= Time.Delta;
        _currentAngle = Mathf.Lerp(_currentAngle, _openTime > 0 ? _briefcaseOpenDegrees : 0, Mathf.Clamp01(LidRate * Time.Delta));
        _briefcaseHinge.LocalEulerAngles = new(0, 0, _currentAngle);
    }

    public override void Attack(CharacterMovement character, Weapon weapon)
    {
        _weapon = weapon;
        _character = character;
        _openTime = OpenSeconds;
        _spawnDelay = SecondsUntilSpill;
    }
}
