namespace CornerOffice.Weapons;

/// <summary>Slows the game's time while a hero aims.</summary>
public sealed class AimingTimeManipulation : SingletonBehaviour<AimingTimeManipulation>
{
    public void SlowTimeForAiming(CharacterMovement hero) => TimeManager.Instance.BeginSlowMotion(hero);
    public void ResetTime(CharacterMovement hero) => TimeManager.Instance.EndSlowMotion(hero);
}
