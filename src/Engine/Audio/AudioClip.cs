using System.Threading;
using System.Threading.Tasks;

namespace CornerOffice.Engine;

/// <summary>A recorded sound. Its name is that of its file under <c>assets/sounds</c> or <c>assets/music</c>.</summary>
[FileAsset(".wav", ".ogg")]
public sealed class AudioClip : DataAsset
{
    private readonly SoundFile? _file;
    private PackedSamples? _samples;
    private Task? _reading;

    /// <summary>Creates a clip in memory from samples that alternate between the channels.</summary>
    public AudioClip(string name, short[] samples, int channels = 1, int rate = Audio.Rate)
    {
        Name = name;
        (Channels, Rate, FrameCount) = (channels, rate, samples.Length / channels);
        var at = 0;
        _samples = new(Channels, FrameCount, block =>
        {
            samples.AsSpan(at, block.Length).CopyTo(block);
            at += block.Length;
        });
    }

    private AudioClip(SoundFile file)
    {
        Name = file.Name;
        _file = file;
        (Channels, Rate, FrameCount) = (file.Channels, file.Rate, file.FrameCount);
    }

    public int Channels { get; }
    public int Rate { get; }

    /// <summary>The clip's length in seconds.</summary>
    public float Length => FrameCount / (float)Rate;

    internal int FrameCount { get; }

    /// <summary>The clip's samples, or null until the file has been read.</summary>
    internal PackedSamples? Samples => Volatile.Read(ref _samples);

    /// <summary>
    /// Returns the clip of a <c>.wav</c> or <c>.ogg</c> file. Reads only its length; the samples are read when they are needed.
    /// </summary>
    public static AudioClip Open(string path) => new(SoundFile.Open(path));

    /// <summary>
    /// Reads the samples, so that they are ready when the clip plays. An <c>.ogg</c> file takes a moment, so another thread reads it.
    /// </summary>
    public void Prepare()
    {
        // A test runs the game far faster than real time, so what it hears must not depend on how soon another thread is done.
        if (Audio.Heard is not null) PrepareNow();
        else if (Audio.HasListener) BeginReading();
    }

    /// <summary>
    /// Frees the memory of the samples. Returns false if they are still being read. The clip reads them again when it next plays.
    /// </summary>
    internal bool TryUnload()
    {
        if (_reading is { IsCompleted: false }) return false;
        _reading = null;
        Volatile.Write(ref _samples, null);
        return true;
    }

    private void BeginReading()
    {
        if (_file is not null) LongClips.NoteUse(this);
        if (Samples is not null || _reading is not null) return;
        if (_file!.IsCompressed) _reading = Task.Run(Read);
        else Read();
    }

    /// <summary>Reads the samples like <see cref="Prepare"/>, but always waits until they are ready.</summary>
    internal void PrepareNow()
    {
        BeginReading();
        _reading?.Wait();
    }

    private void Read()
    {
        try
        {
            Volatile.Write(ref _samples, _file!.ReadSamples());
        }
        catch (Exception error)
        {
            Log.Error($"{Name} cannot be read and stays silent: {error.Message}");
            Volatile.Write(ref _samples, new(Channels, FrameCount, static block => block.Clear()));
        }
    }
}
