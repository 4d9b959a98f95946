namespace CornerOffice.Weapons;

/// <content>Properties for some of the weapon types. The game's code uses only a few of them.</content>
public sealed partial class WeaponType
{
    public static WeaponType[] AllWeaponTypes => GetValues<WeaponType>();

    public static WeaponType AntiGravityGun => GetValue<WeaponType>("Anti-Gravity Gun");
    public static WeaponType Axe => GetValue<WeaponType>("Axe");
    public static WeaponType BagOfMoney => GetValue<WeaponType>("Bag Of Money");
    public static WeaponType Banana => GetValue<WeaponType>("Banana");
    public static WeaponType BaseballBat => GetValue<WeaponType>("Baseball Bat");
    public static WeaponType Baton => GetValue<WeaponType>("Baton");
    public static WeaponType BeerBottle => GetValue<WeaponType>("Beer Bottle");
    public static WeaponType Briefcase => GetValue<WeaponType>("Briefcase");
    public static WeaponType Broom => GetValue<WeaponType>("Broom");
    public static WeaponType Burger => GetValue<WeaponType>("Burger");
    public static WeaponType CattleProd => GetValue<WeaponType>("Cattle Prod");
    public static WeaponType Chainsaw => GetValue<WeaponType>("Chainsaw");
    public static WeaponType ClipBoard => GetValue<WeaponType>("Clip Board");
    public static WeaponType CoffeeMug => GetValue<WeaponType>("Coffee Mug");
    public static WeaponType CoffeeMugDrink => GetValue<WeaponType>("Coffee Mug Drink");
    public static WeaponType DartGun => GetValue<WeaponType>("Dart Gun");
    public static WeaponType DeliveryParcel => GetValue<WeaponType>("Delivery Parcel");
    public static WeaponType FireExtinguisher => GetValue<WeaponType>("FireExtinguisher");
    public static WeaponType GlueGun => GetValue<WeaponType>("Glue Gun");
    public static WeaponType Hadoken => GetValue<WeaponType>("Hadoken");
    public static WeaponType Hammer => GetValue<WeaponType>("Hammer");
    public static WeaponType HamsterGunWeapon => GetValue<WeaponType>("Hamster Gun Weapon");
    public static WeaponType HandCannon => GetValue<WeaponType>("HandCannon");
    public static WeaponType HandCannonLarge => GetValue<WeaponType>("HandCannonLarge");
    public static WeaponType HideWeapons => GetValue<WeaponType>("Hide Weapons");
    public static WeaponType LaserPointer => GetValue<WeaponType>("LaserPointer");
    public static WeaponType MachineGun => GetValue<WeaponType>("Machine Gun");
    public static WeaponType MagneticBombGun => GetValue<WeaponType>("MagneticBombGun");
    public static WeaponType MailBomb => GetValue<WeaponType>("Mail Bomb");
    public static WeaponType MindControlWeapon => GetValue<WeaponType>("Mind Control Weapon");
    public static WeaponType Minigun => GetValue<WeaponType>("Minigun");
    public static WeaponType NinjaStar => GetValue<WeaponType>("Ninja Star");
    public static WeaponType None => GetValue<WeaponType>("None");
    public static WeaponType PaperCupDrink => GetValue<WeaponType>("Paper Cup Drink");
    public static WeaponType PaperPlane => GetValue<WeaponType>("Paper Plane");
    public static WeaponType PheromoneWeapon => GetValue<WeaponType>("Pheromone Weapon");
    public static WeaponType Phone => GetValue<WeaponType>("Phone");
    public static WeaponType PhotoCamera => GetValue<WeaponType>("Photo Camera");
    public static WeaponType Pike => GetValue<WeaponType>("Pike");
    public static WeaponType Pistol => GetValue<WeaponType>("Pistol");
    public static WeaponType PistolEnemy => GetValue<WeaponType>("Pistol Enemy");
    public static WeaponType PistolEnemyXZ => GetValue<WeaponType>("Pistol Enemy XZ");
    public static WeaponType PistolSuicide => GetValue<WeaponType>("Pistol Suicide");
    public static WeaponType PistolSuicideDeadly => GetValue<WeaponType>("Pistol Suicide Deadly");
    public static WeaponType PolaroidPicture => GetValue<WeaponType>("Polaroid Picture");
    public static WeaponType RedbullDrink => GetValue<WeaponType>("Redbull Drink");
    public static WeaponType RocketHands => GetValue<WeaponType>("Rocket Hands");
    public static WeaponType SniperRifle => GetValue<WeaponType>("Sniper Rifle");
    public static WeaponType Stapler => GetValue<WeaponType>("Stapler");
    public static WeaponType SubmachineGun => GetValue<WeaponType>("Submachine Gun");
    public static WeaponType SwapperWeapon => GetValue<WeaponType>("Swapper Weapon");
    public static WeaponType Sword => GetValue<WeaponType>("Sword");
    public static WeaponType TaserGun => GetValue<WeaponType>("Taser Gun");
    public static WeaponType ThrowingKnife => GetValue<WeaponType>("Throwing Knife");
}
