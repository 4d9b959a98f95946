namespace CornerOffice.Combat;

/// <summary>A selection of combo styles.</summary>
public sealed class ComboStyleMask : ScriptableEnumMask<ComboStyle>;
