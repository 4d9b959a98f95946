namespace CornerOffice.Playtest;

/// <summary>Knows what to do on one kind of screen, for one visit to it.</summary>
internal interface IMind
{
    /// <summary>Plays one frame.</summary>
    void Act(Sight sight);
}
