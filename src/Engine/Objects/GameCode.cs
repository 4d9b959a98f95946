using System.Reflection;

namespace CornerOffice.Engine;

/// <summary>The assemblies of the game: the engine and all that use it.</summary>
internal static class GameCode
{
    private const string Family = "CornerOffice";

    private static readonly HashSet<Assembly> _found = [];
    private static readonly string[] _files = Directory.GetFiles(AppContext.BaseDirectory, Family + "*.dll");

    /// <summary>All assemblies of the game, even those that are not in use yet, because content may name their classes.</summary>
    public static IReadOnlyCollection<Assembly> Assemblies
    {
        get
        {
            if (_found.Count == 0)
                foreach (var file in _files) Add(Assembly.Load(AssemblyName.GetAssemblyName(file)));
            foreach (var assembly in AppDomain.CurrentDomain.GetAssemblies()) Add(assembly);
            return _found;
        }
    }

    public static IEnumerable<Type> Types => Assemblies.SelectMany(assembly => assembly.GetTypes());

    private static void Add(Assembly assembly)
    {
        if (!IsOurs(assembly.GetName()) || !_found.Add(assembly)) return;
        foreach (var used in assembly.GetReferencedAssemblies())
            if (IsOurs(used)) Add(Assembly.Load(used));
    }

    private static bool IsOurs(AssemblyName name) => name.Name!.StartsWith(Family);
}
