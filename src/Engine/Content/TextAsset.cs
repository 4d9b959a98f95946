namespace CornerOffice.Engine;

/// <summary>A text file that the game's own code interprets.</summary>
[FileAsset(".json")]
public sealed class TextAsset : DataAsset
{
    private TextAsset(string path) => (Name, Text) = (Path.GetFileNameWithoutExtension(path), File.ReadAllText(path));

    public string Text { get; }

    public static TextAsset Open(string path) => new(path);
}
