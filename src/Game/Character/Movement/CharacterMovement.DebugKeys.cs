namespace CornerOffice.Character;

/// <content>
/// Keys for developers who try out a level, in every build. Page Up frees a stuck hero. With the left Control key held, Home and Page Up
/// kill the enemies of the storey, F14 hurts them, and Page Up and Page Down also move the hero up and down the tower.
/// </content>
public sealed partial class CharacterMovement
{
    private const float DeadlyDamage = 1000;
    private const float GiantScale = 1.6f;

    private void HandleDebugKeys()
    {
        if (!Engine.Input.IsHeld(Key.LeftControl))
        {
            if (Engine.Input.WasPressed(Key.PageUp)) FreeFromCeiling();
            return;
        }
        if (Engine.Input.WasPressed(Key.Home) || Engine.Input.WasPressed(Key.PageUp)) HurtEnemiesOnFloor(DeadlyDamage);
        if (Engine.Input.WasPressed(Key.F14)) HurtEnemiesOnFloor(20);
        if (Engine.Input.WasPressed(Key.PageUp)) SkipStorey();
        if (Engine.Input.WasPressed(Key.PageDown) && !_moveOnXZPlane) Shift(-StoreyHeight);
    }

    private void FreeFromCeiling()
    {
        if (_torso.Transform.LossyScale.X >= GiantScale) return;
        PathFindingRescan.TryRescanOnY();
        if (IsStuckInCeiling()) Shift(1.8f);
    }

    private void SkipStorey()
    {
        PathFindingRescan.TryRescanOnY();
        if (ExperienceUI.HasInstance && ExperienceUI.Instance.AnyPromotionDoorsActive) ExperienceUI.Instance.CloseActivePromotionDoors();
        if (!LevelGenerator.HasInstance) return;
        if (!_moveOnXZPlane && LevelGenerator.Instance.GetFloor(Center.Y + StoreyHeight) is { } above)
        {
            if (above.HasElevatorLeadingToIt) Elevator.SetLowestElevatorInHighestFloor(above.LowestElevator!);
            Shift(StoreyHeight);
        }
        LevelGenerator.Instance.ConsiderAlteringLevel();
    }

    private bool IsStuckInCeiling() => Mathf.Repeat(Position.Y, StoreyHeight) > 2.4f && SomeBodyPartsAreOnDifferentFloors();

    private void Shift(float height) => Transform.Position += Vector3.Up * height;

    private void HurtEnemiesOnFloor(float amount)
    {
        foreach (var enemy in UnitManager.Instance.GetAllEnemiesOnFloorInDirection(_unit, 0))
            enemy.Health.TakeDamage(new(_unit, amount, DamageType.OutOfBounds, null));
    }
}
