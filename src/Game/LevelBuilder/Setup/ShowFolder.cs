namespace CornerOffice.LevelBuilder;

/// <summary>Opens the folder of the custom games, for giving one to a friend.</summary>
public sealed class ShowFolder : Behaviour
{
    public void ShowFolderDirectory() => Application.OpenFolder(Directory.CreateDirectory(CustomGameManager.Folder).FullName);
}
