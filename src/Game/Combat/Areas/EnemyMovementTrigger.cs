namespace CornerOffice.Combat;

/// <summary>Moves the enemies who come into it: a cloud, a fire, a trip line.</summary>
public sealed class EnemyMovementTrigger : Behaviour
{
    /// <summary>Who is credited with what it does.</summary>
    [NotAuthored] public Unit? owner;

    /// <summary>Sets fire to the clouds around a place, where they burn. None hangs in the air yet.</summary>
    public static void TryExplodeFartsInRange(Vector3 position, float range) { }
}
