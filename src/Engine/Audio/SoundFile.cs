/*
 * Reads what is needed to describe a sound from the file's headers, and leaves the samples for
 * later. Open chooses the format by extension and learns channels, rate and length. ReadSamples
 * then opens the path again and hands PackedSamples a callback that fills one block after another
 * with 16-bit samples, those of the channels alternating.
 */
using System.Buffers.Binary;
using System.Runtime.InteropServices;
using NVorbis;

namespace CornerOffice.Engine;

/// <summary>A sound file: 16-bit <c>.wav</c> for short sounds, <c>.ogg</c> for long ones.</summary>
internal sealed class SoundFile
{
    private readonly string _path;
    /// <summary>
    /// Byte position of the first sample in a .wav file. There it is at least 20, since two headers
    /// come before it, so 0 can mark an .ogg file.
    /// </summary>
    private readonly int _dataStart;

    private SoundFile(string path, int channels, int rate, int frameCount, int dataStart = 0)
    {
        _path = path;
        _dataStart = dataStart;
        (Channels, Rate, FrameCount) = (channels, rate, frameCount);
    }

    public string Name => Path.GetFileNameWithoutExtension(_path);
    public int Channels { get; }
    public int Rate { get; }
    public int FrameCount { get; }
    public bool IsCompressed => _dataStart == 0;

    /// <exception cref="InvalidDataException">The file is of neither kind, or is broken.</exception>
    public static SoundFile Open(string path)
    {
        try
        {
            return Path.GetExtension(path) == ".ogg" ? OpenVorbis(path) : OpenWave(path);
        }
        catch (Exception error) when (error is EndOfStreamException or ArgumentException)
        {
            // A header that ends early lands here: ReadExactly throws the first kind, slicing or
            // reading past a span the second. Other errors, such as a missing file, pass through
            // unchanged.
            throw new InvalidDataException($"{path} is broken: {error.Message}");
        }
    }

    public PackedSamples ReadSamples() => IsCompressed ? ReadVorbis() : ReadWave();

    /// <summary>
    /// Opens an <c>.ogg</c> file. Reads only its beginning and its end. The decoder could also tell the length, but would first build all
    /// its tables.
    /// </summary>
    private static SoundFile OpenVorbis(string path)
    {
        using var file = File.OpenRead(path);
        // The first page has 27 bytes of header and one length byte, so its packet starts at 28.
        // After 7 bytes of signature and 4 of version come the channels at 39 and the rate at 40.
        Span<byte> header = stackalloc byte[44];
        file.ReadExactly(header);
        var isVorbis = header.StartsWith("OggS"u8) && header[28..].StartsWith("\u0001vorbis"u8);
        if (!isVorbis) throw new InvalidDataException($"{path} is no .ogg file with sound");
        return new(path, header[39], BinaryPrimitives.ReadInt32LittleEndian(header[40..]), CountVorbisFrames(file));
    }

    /// <summary>
    /// Returns the number of samples in each channel of the file. Each page says at which sample it ends, so the last page is enough.
    /// </summary>
    private static int CountVorbisFrames(FileStream file)
    {
        // 27 bytes of header, 255 length bytes and 255 * 255 bytes of content.
        const int LongestPage = 65307;
        var end = new byte[Math.Min(LongestPage, file.Length)];
        file.Position = file.Length - end.Length;
        file.ReadExactly(end);
        var lastPage = end.AsSpan().LastIndexOf("OggS"u8);
        if (lastPage < 0) throw new InvalidDataException($"{file.Name} breaks off");
        return (int)BinaryPrimitives.ReadInt64LittleEndian(end.AsSpan(lastPage + 6));
    }

    private static SoundFile OpenWave(string path)
    {
        using var file = File.OpenRead(path);
        Span<byte> header = stackalloc byte[12];
        file.ReadExactly(header);
        var isWave = header[..4].SequenceEqual("RIFF"u8) && header[8..].SequenceEqual("WAVE"u8);
        if (!isWave) throw new InvalidDataException($"{path} is no .wav file");

        Span<byte> chunk = stackalloc byte[8];
        Span<byte> format = stackalloc byte[16];
        // Only a data chunk ends the loop. Without one, ReadExactly runs into the end of the file,
        // and Open reports it as broken.
        while (true)
        {
            file.ReadExactly(chunk);
            if (chunk[..4].SequenceEqual("data"u8)) break;

            // A chunk of odd length is followed by an empty byte.
            var length = (BinaryPrimitives.ReadUInt32LittleEndian(chunk[4..]) + 1L) & ~1L;
            if (!chunk[..4].SequenceEqual("fmt "u8))
            {
                file.Position += length;
                continue;
            }
            file.ReadExactly(format);
            // Skips what a longer format chunk adds: of 18 bytes, 16 are read and 2 skipped.
            file.Position += length - format.Length;
        }

        var kind = BinaryPrimitives.ReadInt16LittleEndian(format);
        var bits = BinaryPrimitives.ReadInt16LittleEndian(format[14..]);
        if (kind != 1 || bits != 16) throw new InvalidDataException($"{path} is not a 16-bit .wav file");
        var channels = BinaryPrimitives.ReadInt16LittleEndian(format[2..]);
        // The smaller length counts, so a file that was cut off still opens. 4000 bytes in stereo
        // give 4000 / 2 / 2 = 1000 frames.
        var frames = Math.Min(BinaryPrimitives.ReadUInt32LittleEndian(chunk[4..]), file.Length - file.Position) / 2 / channels;
        return new(path, channels, BinaryPrimitives.ReadInt32LittleEndian(format[4..]), (int)frames, (int)file.Position);
    }

    private PackedSamples ReadWave()
    {
        using var file = File.OpenRead(_path);
        file.Position = _dataStart;
        // The file closes on return, so the callback only works while the constructor runs.
        return new(Channels, FrameCount, block => file.ReadExactly(MemoryMarshal.AsBytes(block)));
    }

    private PackedSamples ReadVorbis()
    {
        using var reader = new VorbisReader(_path);
        var buffer = new float[SampleBlock.Length * Channels];
        return new(Channels, FrameCount, block =>
        {
            var count = 0;
            // The decoder may deliver less than asked, so this repeats until the block is full or
            // nothing comes. The -1 only lets the loop begin.
            for (var read = -1; count < block.Length && read != 0; count += read)
                read = reader.ReadSamples(buffer, count, block.Length - count);
            // Decoded values can exceed 1, which would overflow a short.
            for (var i = 0; i < count; i++) block[i] = (short)MathF.Round(Math.Clamp(buffer[i], -1, 1) * short.MaxValue);
            block[count..].Clear();
        });
    }
}
