namespace CornerOffice.Tower;

/// <summary>The point just above the top of a ladder, where no prop may stand.</summary>
public sealed class CheckAboveLadder : Behaviour
{
    private const float Clearance = 0.5f;

    /// <summary>
    /// Removes every prop at this point that has a <see cref="CannotBlockLadder"/>. Called when the next floor has been placed.
    /// </summary>
    public void CheckIfObjectsAreBlockingLadder()
    {
        Log.Info("Check ladders");
        foreach (var collider in Surroundings.InSphere(Transform.Position, Clearance))
        {
            var prop = collider.GetComponentInParent<CannotBlockLadder>();
            if (prop == null) continue;
            Log.Info($"Ladder is being blocked by {prop.Name}");
            prop.DecideWhatToDoWithObject();
        }
    }
}
