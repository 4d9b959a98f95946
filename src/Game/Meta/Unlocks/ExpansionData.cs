namespace CornerOffice.Meta;

/// <summary>A new part of the company, bought between runs for one mode.</summary>
public sealed class ExpansionData : ScriptableEnum
{
    public static ExpansionData AccountsDepartment => GetValue<ExpansionData>("Accounts Department");
    public static ExpansionData CreativeAccounting => GetValue<ExpansionData>("Creative Accounting");
    public static ExpansionData Morgue => GetValue<ExpansionData>("Morgue");
    public static ExpansionData Overtime => GetValue<ExpansionData>("Overtime");
}
