/*
 * Declares an empty static class, visible only inside its assembly.
 */
namespace CornerOffice.Framework;
internal static class Core;
