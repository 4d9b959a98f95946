namespace CornerOffice.Meta;

/// <summary>How far the players have come in one mode.</summary>
public sealed class LevelSaveData
{
    public bool LevelHasBeenVisited { get; private set; }

    /// <summary>The nightmare has been dreamt.</summary>
    public bool HaveHadLevelNightmare { get; set; }

    public int TimesCompleted { get; private set; }

    public void SetLevelHasBeenVisited() => LevelHasBeenVisited = true;
    public void SetRunCompleted() => TimesCompleted++;
}
