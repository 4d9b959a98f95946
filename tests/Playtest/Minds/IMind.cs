namespace CornerOffice.Playtest;

/// <summary>A mind decides what to press on one kind of screen. Each time that the screen changes, a new mind is created.</summary>
internal interface IMind
{
    /// <summary>Plays one frame.</summary>
    void Act(Sight sight);
}
