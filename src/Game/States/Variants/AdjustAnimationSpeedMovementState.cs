namespace CornerOffice.States;

/// <summary>A move whose clip, with all of its messages, runs faster at higher difficulties.</summary>
public sealed class AdjustAnimationSpeedMovementState : SlowMovementMovementState
{
    /// <summary>A shot up to this many seconds before the state began counts as the state's own.</summary>
    private const float EarlyShotSeconds = 0.3f;

    public float speedM = 1;

    /// <summary>How much the speed varies by chance.</summary>
    public float randomVarSpeedM;

    public float difficulty1AdditionalSpeedM;
    public float difficulty2AdditionalSpeedM;
    public bool stopWeaponTargettingOnExit;

    /// <summary>The sound if the state ends without a shot.</summary>
    public EffectSoundBank? failToFireSound;

    private float DifficultyBonus => GameSaveDataController.GetLevelData(LevelManager.Level)?.DifficultyLevel switch
    {
        1 => difficulty1AdditionalSpeedM,
        2 => difficulty2AdditionalSpeedM,
        _ => 0,
    };

    public override void EnterState(CharacterMovement character, CharacterInput input, CharacterPhysics physics)
    {
        base.EnterState(character, input, physics);
        physics.animator.Speed = speedM + Random.Range(-randomVarSpeedM, randomVarSpeedM) + DifficultyBonus;
    }

    public override void ExitState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        physics.animator.Speed = 1;
        var weapons = character.WeaponVisibility;
        if (stopWeaponTargettingOnExit && weapons.CurrentWeapon is { } weapon) weapon.StopTargetting();
        if (!weapons.HasFiredWeaponRecently(time + EarlyShotSeconds)) failToFireSound.Play(character.Torso.WorldCenterOfMass);
        base.ExitState(character, input, physics, time);
    }
}
