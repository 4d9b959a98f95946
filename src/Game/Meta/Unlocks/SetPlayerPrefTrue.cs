namespace CornerOffice.Meta;

/// <summary>Stores that the player has visited its scene.</summary>
public sealed class SetPlayerPrefTrue : Behaviour
{
    [Authored] private string _valueName = "Has_Been_To_Roroduzad_Facility";

    protected override void OnBegin() => PlayerPrefs.SetInt(_valueName, 1);
}
