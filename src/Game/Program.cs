namespace CornerOffice;

internal static class Program
{
    private static void Main()
    {
    }
}
