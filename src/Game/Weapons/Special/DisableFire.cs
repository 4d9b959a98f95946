namespace CornerOffice.Weapons;

/// <summary>Foam that puts out the flames of characters that it touches.</summary>
public sealed class DisableFire : Behaviour
{
    protected override void OnContactBegin(Contact contact)
    {
        if (contact.Other.GetComponentInParent<CharacterMovement>() is not { } character) return;
        Log.Info("StopBurning");
        character.Health.CharacterOnFire.StopBurning();
    }

    /// <summary>Makes characters slip on the foam. For foam on the floor.</summary>
    public void EnableSlipBackOnFoam()
    {
        if (GetComponent<EnemyMovementTrigger>() is { } slip) slip.Enabled = true;
    }

    public void EnableShrink()
    {
        if (GetComponent<ShrinkAfterTime>() is { } shrink) shrink.Enabled = true;
    }
}
