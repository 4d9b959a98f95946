namespace CornerOffice.LevelBuilder;

/// <summary>Opens the folder of the custom games, so that players can give a game to a friend.</summary>
public sealed class ShowFolder : Behaviour
{
    public void ShowFolderDirectory() => Application.OpenFolder(Directory.CreateDirectory(CustomGameManager.Folder).FullName);
}
