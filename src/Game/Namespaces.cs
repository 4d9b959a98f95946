// A global using needs its namespace to exist; each line goes when its subject has a type.
namespace CornerOffice.LevelBuilder { internal static class Subject; }
