/*
 * Writes small sound files into a temporary folder and checks what AudioClip makes of them. Open
 * already rejects a file that holds no sound, while PrepareNow brings the samples into memory.
 * Long clips can lose their samples again when too many of them are loaded.
 */
using System.IO;

namespace CornerOffice.Engine.Tests;

public sealed class SoundFileTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance for each test, so each has a folder of its own.
    /// </summary>
    private readonly string _folder = Directory.CreateTempSubdirectory().FullName;

    public void Dispose() => Directory.Delete(_folder, true);

    [Fact]
    public void WaveFilesWithExtraChunksAreRead()
    {
        var path = Path.Combine(_folder, "Click 1.wav");
        // The note chunk holds 3 bytes, and a fourth pads it to an even length without counting in
        // its size. A reader that skips only 3 bytes misses the start of the format chunk.
        File.WriteAllBytes(path, [
            .. "RIFF"u8, 56, 0, 0, 0, .. "WAVE"u8,
            .. "note"u8, 3, 0, 0, 0, 1, 2, 3, 0,
            .. "fmt "u8, 16, 0, 0, 0, 1, 0, 2, 0, 0x44, 0xAC, 0, 0, 0x10, 0xB1, 2, 0, 4, 0, 16, 0,
            .. "data"u8, 8, 0, 0, 0, 1, 0, 2, 0, 0xFF, 0xFF, 0, 0x80,
        ]);
        var clip = AudioClip.Open(path);
        clip.PrepareNow();
        Assert.Equal(("Click 1", 2, 44100), (clip.Name, clip.Channels, clip.Rate));
        var samples = new short[4];
        clip.Samples!.CopyTo(samples, from: 0, loop: false);
        // Samples are little-endian: 0xFF, 0xFF is -1, and 0, 0x80 is -32768.
        Assert.Equal([1, 2, -1, short.MinValue], samples);
    }

    [Fact]
    public void OnlyRecentOrPlayingMusicStaysInMemory()
    {
        using var stage = new Stage();

        // The clip has one sample a second, and is 20 seconds long. Only long clips count as music.
        var path = Path.Combine(_folder, "Slow.wav");
        File.WriteAllBytes(path, [
            .. "RIFF"u8, 76, 0, 0, 0, .. "WAVE"u8, .. "fmt "u8, 16, 0, 0, 0, 1, 0, 1, 0, 1, 0, 0, 0, 2, 0, 0, 0, 2, 0, 16, 0,
            .. "data"u8, 40, 0, 0, 0, .. new byte[40],
        ]);
        var pieces = Enumerable.Range(0, LongClips.MaxKept + 1).Select(_ => AudioClip.Open(path)).ToList();
        var source = new GameObject().AddComponent<AudioSource>();
        source.Clip = pieces[0];
        source.Play();
        foreach (var piece in pieces) piece.PrepareNow();
        // The list is one over the limit. The first clip is the oldest, but it is playing, so the
        // second gives up its samples.
        Assert.Equal([pieces[1]], pieces.Where(piece => piece.Samples is null));

        pieces[1].PrepareNow();
        Assert.NotNull(pieces[1].Samples);
    }

    [Theory]
    [InlineData("Short.wav", "RIFF")]
    [InlineData("Other.wav", "this is something else entirely, whatever it is called")]
    [InlineData("Music.ogg", "no music")]
    public void AFileWithoutSoundIsReported(string name, string content)
    {
        var path = Path.Combine(_folder, name);
        File.WriteAllText(path, content);
        Assert.Throws<InvalidDataException>(() => { AudioClip.Open(path); });
    }
}
