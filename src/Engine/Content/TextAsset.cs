namespace CornerOffice.Engine;

/// <summary>A file of text that the game reads by itself.</summary>
[FileAsset(".json")]
public sealed class TextAsset : DataAsset
{
    private TextAsset(string path) => (Name, Text) = (Path.GetFileNameWithoutExtension(path), File.ReadAllText(path));

    public string Text { get; }

    public static TextAsset Open(string path) => new(path);
}
