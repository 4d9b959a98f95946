namespace CornerOffice;

internal static class Program
{
    private static void Main()
    {
        Application.ProductName = "Corner Office";
        Application.IconName = "Window Icon";
        Application.AlreadyRunningKey = "Sheet1/Already Running";
        Application.Run(() =>
        {
            Runtime.Initialize();
            Scenes.Load("persistent");
        });
    }
}
