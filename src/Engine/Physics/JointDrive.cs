namespace CornerOffice.Engine;

/// <summary>A spring that pulls a joint toward its target, and the greatest force that it may use.</summary>
public struct JointDrive(float spring, float damper = 0, float maxForce = float.PositiveInfinity)
{
    public float spring = spring;
    public float damper = damper;
    public float maxForce = maxForce;

    public JointDrive() : this(0) { }

    internal readonly bool Pulls => (spring > 0 || damper > 0) && maxForce > 0;
}

public enum JointMotion
{
    Free,
    Limited,
    Locked,
}
