namespace CornerOffice.Meta;

/// <summary>Stores in the preferences that players have visited the scene that contains this component.</summary>
public sealed class SetPlayerPrefTrue : Behaviour
{
    [Authored] private string _valueName = "Has_Been_To_Roroduzad_Facility";

    protected override void OnBegin() => PlayerPrefs.SetInt(_valueName, 1);
}
