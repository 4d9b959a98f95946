using System.Runtime.InteropServices;

namespace CornerOffice.Playtest;

/// <summary>Counts what the game holds in memory at one moment.</summary>
internal sealed class Census
{
    private const float Megabyte = 1 << 20;
    private const int LongArray = 30_000;

    /// <summary>
    /// What is counted. Bodies and joints are counted in the physics solver, which also has a body for each wall, and several constraints
    /// for each joint. The renderer forgets unused meshes only after 600 pictures. In a soak that takes a quarter of an hour, in which their
    /// number rises.
    /// </summary>
    public static readonly Measure[] Columns =
    [
        new("MB", Slack: 3),
        new("native MB", Slack: 12),
        new("objects", IsExact: true),
        new("components", IsExact: true),
        new("bodies", IsExact: true),
        new("joints", IsExact: true),
        new("routines"),
        new("voices"),
        new("sounds", Slack: 32),
        new("listeners"),
        new("destroyed"),
        new("GL", Slack: 4),
        new("meshes", Slack: 60),
    ];

    private Census(float[] values, Dictionary<string, (int, string)> kinds) => (Values, Kinds) = (values, kinds);

    /// <summary>The counts, in the order of <see cref="Columns"/>.</summary>
    public float[] Values { get; }

    /// <summary>
    /// The number of objects of each type, and the fields that lead to the last one found. Types with fewer than
    /// <see cref="Growth.FewestWorthNaming"/> objects are left out.
    /// </summary>
    public Dictionary<string, (int count, string way)> Kinds { get; }

    /// <summary>
    /// Bytes of the image that holds all letters, and of its copy for drawing. They are left out of the native memory, because the image
    /// may double in size in any frame that needs more letters.
    /// </summary>
    private static float AtlasBytes => 2 * GlyphAtlas.Width * GlyphAtlas.Height * sizeof(int);

    public static Census Take()
    {
        // This object is created when it is first needed. If that were late in the soak, it would look like a leak.
        _ = CoroutineUtils.CoroutineHolder;
        var (counts, kinds) = Count();
        GC.Collect();
        GC.WaitForPendingFinalizers();
        return new([GC.GetTotalMemory(forceFullCollection: true) / Megabyte, (NativeBytes() - AtlasBytes) / Megabyte, .. counts], kinds);
    }

    private static (float[] counts, Dictionary<string, (int, string)> kinds) Count()
    {
        var heap = new Heap();
        var byType = heap.Things.GroupBy(static thing => thing.GetType()).ToList();

        // Loaded content, such as templates, has negative ids.
        var ofRun = heap.Things.OfType<EngineObject>().Where(static thing => thing.InstanceId > 0).ToList();
        var living = ofRun.FindAll(static thing => thing != null);
        foreach (var (way, count) in heap.HeldThoughDestroyed.CountBy(heap.WayTo))
            Console.WriteLine($"Destroyed, but held by {way}: {count}");
        foreach (var array in heap.Things.OfType<Array>().Where(static array => array.Length > LongArray))
            Console.WriteLine($"An array of {array.Length} is held by {heap.WayTo(array)}");
        float[] counts =
        [
            living.Count(static thing => thing is GameObject one && !IsSound(one)),
            living.Count(static thing => thing is Component one && !IsSound(one.GameObject)),
            Physics.World.Solver.RigidBodies.Count,
            Physics.World.Solver.RawData.Constraints.Length + Physics.World.Solver.RawData.SmallConstraints.Length,
            heap.Things.Count(static thing => thing is Routine { HasEnded: false }),
            living.Count(static thing => thing is AudioSource { IsPlaying: true }),
            living.Count(static thing => thing is SoundInstance),
            heap.CountListeners(),
            ofRun.Count - living.Count,
            heap.Things.Count(static thing => thing is GlTarget or GlProgram || thing.GetType().DeclaringType == typeof(Images)),
            heap.Things.Count(static thing => thing is GlMesh),
        ];
        Dictionary<string, (int, string)> kinds = [];
        foreach (var kind in byType.Where(static kind => kind.Count() >= Growth.FewestWorthNaming))
            kinds[$"{kind.Key}"] = (kind.Count(), heap.WayTo(kind.Last()));
        return (counts, kinds);
    }

    /// <summary>
    /// Returns whether an object belongs to the sound pool. The pool grows with the largest number of sounds at one time, so its objects
    /// are counted separately.
    /// </summary>
    private static bool IsSound(GameObject thing) => thing.GetComponentInParent<RuntimeSoundPool>(includeInactive: true) != null;

    /// <summary>Returns the bytes that the C library has allocated; 0 on systems where it can't tell.</summary>
    private static float NativeBytes()
    {
        try
        {
            var account = ReadAllocations();
            return account.InUse + account.Mapped;
        }
        catch (TypeLoadException)
        {
            return 0;
        }
    }

    [DllImport("libc", EntryPoint = "mallinfo2")]
    private static extern Allocations ReadAllocations();

    /// <summary>The fields of the C library's <c>mallinfo2</c> that are needed.</summary>
    [StructLayout(LayoutKind.Explicit, Size = 80)]
    private readonly struct Allocations
    {
        [FieldOffset(32)] public readonly ulong Mapped;
        [FieldOffset(56)] public readonly ulong InUse;
    }
}
