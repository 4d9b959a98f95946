namespace CornerOffice.Tower;

/// <summary>A spot that heroes can use.</summary>
public class PlayerMovementTrigger : Behaviour
{
    /// <summary>How often it has been used.</summary>
    public int TriggerCount { get; set; }
}
