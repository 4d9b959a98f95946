namespace CornerOffice.Weapons;

/// <summary>Foam: puts out whom it touches.</summary>
public sealed class DisableFire : Behaviour
{
    protected override void OnContactBegin(Contact contact)
    {
        if (contact.Other.GetComponentInParent<CharacterMovement>() is not { } character) return;
        Log.Info("StopBurning");
        character.Health.CharacterOnFire.StopBurning();
    }

    /// <summary>On the floor it is slippery.</summary>
    public void EnableSlipBackOnFoam()
    {
        if (GetComponent<EnemyMovementTrigger>() is { } slip) slip.Enabled = true;
    }

    public void EnableShrink()
    {
        if (GetComponent<ShrinkAfterTime>() is { } shrink) shrink.Enabled = true;
    }
}
