namespace CornerOffice.Abilities;

/// <summary>A spot in a room, and the passive that is to be had there.</summary>
public abstract class PassiveOption
{
    public PlayerMovementTrigger trigger = null!;
    public WorldSpaceSpringReveal prompt = null!;
    public PassiveData? passive;
    public ParticleSystem? confetti;
    [NotAuthored] public bool alreadyChosen;
}
