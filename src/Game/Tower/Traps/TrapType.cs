namespace CornerOffice.Tower;

public enum TrapType
{
    Baler,
    SecurityCamera,
    Blades,
}
