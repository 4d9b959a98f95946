namespace CornerOffice.Story;

/// <summary>A head that talks.</summary>
public class TalkingHead : Behaviour
{
    /// <summary>Moves its mouth for some seconds.</summary>
    public void Talk(float time) { }
}
