namespace CornerOffice.Story;

/// <summary>The names in a room of the credits. They are added to the columns in turn.</summary>
public sealed class CreditsListing : Behaviour
{
    public Text titleText = null!;
    public Transform[] layoutGroups = [];
    [Template] public Text creditsNamePrefab = null!;
    public int layoutGroupIndex;

    protected override void OnBegin()
    {
        foreach (var group in layoutGroups)
            foreach (var child in group.Children) Destroy(child.GameObject);
    }

    public void AddName(string nameString) =>
        Instantiate(creditsNamePrefab, layoutGroups.GetWrapped(layoutGroupIndex++)).Value = nameString;
}
