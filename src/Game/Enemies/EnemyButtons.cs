namespace CornerOffice.Enemies;

/// <summary>What a brain holds in one frame. In levels seen from above it goes where <see cref="XZDirection"/> points.</summary>
public struct EnemyButtons
{
    public bool Up;
    public bool Down;
    public bool Left;
    public bool Right;
    public bool Primary;
    public bool Melee;
    public bool Jump;
    public bool FacingUp;
    public bool FacingDown;
    public Vector3 XZDirection;

    /// <summary>To the right from 1, to the left from -1, else to neither side.</summary>
    public void HoldSide(float direction)
    {
        if (direction > 0) Right = true;
        if (direction < 0) Left = true;
    }
}
