namespace CornerOffice.Port;

/// <summary>The settings of a timed advertisement. This edition shows none.</summary>
public sealed class Add30AD : Behaviour
{
    public float addAD;
    public bool open;
    public GameObject? eyeProtection;
    public float showTime = 30;
}
