namespace CornerOffice.Engine;

/// <summary>A recorded sound: found by the name of its file under <c>assets/sounds</c> or <c>assets/music</c>.</summary>
public sealed class AudioClip : DataAsset
{
    /// <summary>A clip in memory, from samples that alternate between the channels.</summary>
    public AudioClip(string name, short[] samples, int channels = 1, int rate = 48000) => throw new NotImplementedException();

    public int Channels => throw new NotImplementedException();
    public int Rate => throw new NotImplementedException();

    /// <summary>In seconds.</summary>
    public float Length => throw new NotImplementedException();

    /// <summary>The clip of a <c>.wav</c> or <c>.ogg</c> file. Reads only what tells its length; the samples follow when they are needed.</summary>
    public static AudioClip Open(string path) => throw new NotImplementedException();

    /// <summary>Begins to read the samples, so that they are there when it plays.</summary>
    public void Prepare() => throw new NotImplementedException();
}
