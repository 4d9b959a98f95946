namespace CornerOffice.Enemies;

/// <summary>
/// The buttons that an AI holds in one frame. In levels that are seen from above, the character goes in the direction of
/// <see cref="XZDirection"/>.
/// </summary>
public struct EnemyButtons
{
    public bool Up;
    public bool Down;
    public bool Left;
    public bool Right;
    public bool Primary;
    public bool Melee;
    public bool Jump;

    /// <summary>Has no effect, because nothing asks whether this button is held.</summary>
    public bool FacingUp;

    /// <summary>Has no effect, because nothing asks whether this button is held.</summary>
    public bool FacingDown;
    public Vector3 XZDirection;

    /// <summary>Holds right if the direction is above 0, left if it is below 0, and neither if it is 0.</summary>
    public void HoldSide(float direction)
    {
        if (direction > 0) Right = true;
        if (direction < 0) Left = true;
    }
}
