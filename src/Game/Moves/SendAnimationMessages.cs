namespace CornerOffice.Moves;

/// <summary>
/// Hears the messages of a character's clips, beside the animator that plays them, and turns them into pushes, blows and
/// rules. A clip may call every method here that is not static.
/// </summary>
public sealed class SendAnimationMessages : Behaviour
{
    public CharacterMovement Movement => throw new NotImplementedException();

    /// <summary>When the last jump in the air began.</summary>
    public float LastAirJumpUpwards => throw new NotImplementedException();

    /// <summary>Those of the other side who hold on to the character let go of it.</summary>
    public void ShakeOffGrabbedEnemies(bool forced = false) => throw new NotImplementedException();

    public void Cry(float time) => throw new NotImplementedException();
    public void MakeFart(AnimationMessageData data) => throw new NotImplementedException();
}
