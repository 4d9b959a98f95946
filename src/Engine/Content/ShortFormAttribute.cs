namespace CornerOffice.Engine;

/// <summary>
/// Marks the one field of a class that content files can set without naming it: <c>LeftLeg: -40</c> means <c>LeftLeg: { turn: [-40, 0]
/// }</c>. If the field is a vector, a single number sets its x, and the other axes are 0. If the field is a dictionary, the keys in the
/// file become the dictionary's keys, unless one of them is the name of a field of the class.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ShortFormAttribute : Attribute;
