namespace CornerOffice;

internal static class Program
{
    private static void Main()
    {
        Application.ProductName = "Corner Office";
        Application.Run(() =>
        {
            Runtime.Initialize();
            Scenes.Load("persistent");
        });
    }
}
