namespace CornerOffice.Engine;

/// <summary>
/// Marks the field that is set when a record is written without field names: <c>LeftLeg: -40</c> is <c>LeftLeg: { turn: -40 }</c>. If the
/// field is a map, it takes all keys of the record; if it is a vector, a single number is its x. A record that is written with its field
/// names is read as usual.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ShortFormAttribute : Attribute;
