namespace CornerOffice.Abilities;

/// <summary>A place in a room at which a hero can get a passive.</summary>
public abstract class PassiveOption
{
    public PlayerMovementTrigger trigger = null!;
    public WorldSpaceSpringReveal prompt = null!;
    public PassiveData? passive;
    public ParticleSystem? confetti;
    [NotAuthored] public bool alreadyChosen;
}
