using System.Threading;

namespace CornerOffice.Engine.Tests;

public sealed class PreferencesTests : IDisposable
{
    private readonly Stage _stage = new();
    private readonly string _path = Path.Combine(Application.DataFolder, "preferences.json");

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void AChangeIsOnTheDiskWithinASecond()
    {
        Preferences.Open(_path);
        Preferences.Set("floor", 12);
        Preferences.Set("volume", -80.5f);
        Preferences.Set("name", "王 \"Boss\"");
        Preferences.Set("gone", 1);
        Preferences.Delete("gone");
        _stage.Run(0.9f);
        Assert.True(SpinWait.SpinUntil(() => File.Exists(_path), 30000));

        Reopen();
        Assert.Equal(12, Preferences.GetInt("floor"));
        Assert.Equal(-80.5f, Preferences.GetFloat("volume"));
        Assert.Equal("王 \"Boss\"", Preferences.GetText("name"));
        Assert.False(Preferences.Has("gone"));
        Assert.Equal((7, 0.5f, "none"),
            (Preferences.GetInt("Floor", 7), Preferences.GetFloat("name", 0.5f), Preferences.GetText("gone", "none")));
    }

    [Fact]
    public void WhatChangedLastIsSavedAtTheEnd()
    {
        Preferences.Open(_path);
        Preferences.Set("floor", 3);
        Preferences.Close();
        Reopen();
        Assert.Equal(3, Preferences.GetInt("floor"));
    }

    [Theory]
    [InlineData("")]
    [InlineData("{\"floor\": \"1")]
    [InlineData("[1]")]
    [InlineData("{\"floor\": 1}")]
    public void AnUnreadableFileIsKeptAsideAndSaid(string content)
    {
        File.WriteAllText(_path, content);
        Preferences.Open(_path);
        Preferences.Set("floor", 2);
        Preferences.Close();
        Assert.Equal(content, File.ReadAllText(_path + ".unreadable-1"));
        Assert.Contains("unreadable-1", Assert.Single(_stage.Errors));
        Reopen();
        Assert.Equal(2, Preferences.GetInt("floor"));
    }

    [Fact]
    public void AFullDiskIsSaidOnceAndTheGameGoesOn()
    {
        File.WriteAllText(_path, "{}");
        Preferences.Open(_path);
        Directory.CreateDirectory(_path + ".new");
        Preferences.Set("floor", 2);
        _stage.Run(1);
        Preferences.Close();
        Preferences.Set("floor", 4);
        Preferences.Close();
        Assert.Contains("could not be saved", Assert.Single(_stage.Errors));
        Assert.Equal((4, "{}"), (Preferences.GetInt("floor"), File.ReadAllText(_path)));

        Directory.Delete(_path + ".new");
        Preferences.Close();
        Reopen();
        Assert.Equal(4, Preferences.GetInt("floor"));
    }

    [Fact]
    public void WhatVanishesWhileTheGamePlaysIsSavedAgainAtTheEnd()
    {
        Preferences.Open(_path);
        Preferences.Set("floor", 3);
        Preferences.SaveNow();
        File.Delete(_path);
        Reopen();
        Assert.Equal(3, Preferences.GetInt("floor"));
    }

    [Fact]
    public void ASaveIsNeverWrittenThroughALink()
    {
        var other = Path.Combine(Application.DataFolder, "other");
        File.WriteAllText(other, "kept");
        File.CreateSymbolicLink(_path + ".new", other);
        SafeFile.Write(_path, "saved"u8);
        Assert.Equal(("kept", "saved"), (File.ReadAllText(other), File.ReadAllText(_path)));
    }

    private void Reopen()
    {
        Preferences.Close();
        Preferences.DeleteAll();
        Preferences.Open(_path);
    }
}
