namespace CornerOffice.Weapons;

/// <summary>
/// Swaps the positions of its wielder and an enemy or a <see cref="ScienceObject"/>. If the object is a bomb, it explodes a moment later.
/// </summary>
public sealed class SwapperWeapon : BeamGun
{
    public override void Attack(CharacterMovement character, Weapon weapon)
    {
        base.Attack(character, weapon);

        // Each shot costs two rounds. Weapon.Fire spends the other one.
        character.TryUseAmmo();
        TrySwapPositions();
    }

    public void TrySwapPositions()
    {
        if (Wielder is not { } wielder) return;
        Log.Info("TrySwapPositions");
        var unit = PickUnit(out var met);
        if (met != null) Log.Info($"TrySwapPositions {met.Name}");
        if (unit != null)
        {
            SwapPositions(wielder.Unit, unit);
            return;
        }

        var thing = PickObject(out met);
        if (met != null) Log.Info($"Try Swap object Positions {met.Name}");
        if (thing == null) return;
        SwapPositions(wielder.Unit, thing);
        thing.ExplodeObject(LayerNumbers.Enemy);
    }

    public void SwapPositions(Unit thisUnit, Unit otherUnit)
    {
        var way = (otherUnit.Position - thisUnit.Position).WithZ(0);
        var other = otherUnit.Movement;
        Move(other, -way);
        other.ReleaseGrab(forced: true);
        other.TumbleFromStanding();
        MoveWielder(thisUnit.Movement, way);
    }

    public void SwapPositions(Unit thisUnit, ScienceObject otherObject)
    {
        var way = (otherObject.RigidBody.WorldCenterOfMass - thisUnit.Position).WithZ(0);
        otherObject.Transform.Position -= way;
        MoveWielder(thisUnit.Movement, way);
    }

    private void MoveWielder(CharacterMovement wielder, Vector3 way)
    {
        Move(wielder, way);
        wielder.CharacterPhysics.SetLegCorrection(on: false);
        Weapon.EndShowingState();
    }

    private static void Move(CharacterMovement character, Vector3 way)
    {
        character.Health.RemoveEmbeddedObjects();
        character.CharacterPhysics.TeleportPosition(way, stopMotion: true);
        character.CharacterColors.Flash();
    }
}
