/*
 * Distinguishes the kinds of dispenser.
 */
namespace CornerOffice.Tower;

public enum DispenserType
{
    /// <summary>
    /// Being first, it is 0, the value of an unset field.
    /// </summary>
    WaterCooler,
    VendingMachine,
    CoffeeStation,
}
