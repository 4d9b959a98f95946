namespace CornerOffice.Engine;

/// <summary>
/// Marks the field that a record's plain form fills: <c>LeftLeg: -40</c> is <c>LeftLeg: { turn: -40 }</c>. On a map it takes
/// all the record's keys; of a vector a lone number is x. Written with the record's own field names, a record is read as usual.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ShortFormAttribute : Attribute;
