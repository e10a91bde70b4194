using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>One offer. Each purchase doubles its price and strengthens the plant.</summary>
public sealed class ShopItem(int id, int price, int level) : IComparable<ShopItem>
{
    public const float cooldDownTime = 10;

    int startLevel = level;
    double _lastPurchaseTime = -cooldDownTime;

    public int ID => id;
    public int Price { get; private set; } = price;
    public int Level { get; private set; } = level;
    public PlantFactory.PlantType PlantType { get; private set; } = ItemGenerator.getPlantType(id);
    public string Name => PlantType.ToString();
    public string Description => $"{Name}Description";
    public string IconName => $"plant{Name}Oval";
    public bool IsReady => SecondsLeft <= 0;

    /// <summary>The level of the plant that the next purchase brings: it raises the offer first.</summary>
    public int GrowsAt => Level + 1;

    /// <summary>Until it can be bought again.</summary>
    public float SecondsLeft => MathF.Max(0, cooldDownTime - (float)(TimeUtils.GetTime() - _lastPurchaseTime));

    public void UpdatePriceAndLevelAfterSuccessBuy()
    {
        Price *= 2;
        Level++; // also from a higher start: what was paid for at home is there with every purchase
        _lastPurchaseTime = TimeUtils.GetTime();
    }

    public ShopItemMemento SaveState() => new()
    {
        plantType = PlantType, ID = ID, price = Price, level = Level, lastPurchasedTime = (float)_lastPurchaseTime, startLevel = startLevel,
    };

    public void RestoreState(ShopItemMemento memento) =>
        (PlantType, Price, Level, _lastPurchaseTime, startLevel) =
            (memento.plantType, memento.price, memento.level, memento.lastPurchasedTime, memento.startLevel);

    public static void Write(Packet packet, ShopItem item) => packet.Write(item.Name).Write(item.Description).Write(item.ID).Write(item.IconName)
        .Write(item.PlantType).Write(item.Price).Write(item.Level).Write((float)item._lastPurchaseTime).Write(item.startLevel);

    public static ShopItem Read(Packet packet)
    {
        _ = (packet.Read<string>(), packet.Read<string>());
        var id = packet.Read<int>();
        _ = packet.Read<string>();
        var kind = packet.Read<PlantFactory.PlantType>();
        return new(id, packet.Read<int>(), packet.Read<int>()) { PlantType = kind, _lastPurchaseTime = packet.Read<float>(), startLevel = packet.Read<int>() };
    }

    /// <summary>The dearest first.</summary>
    public int CompareTo(ShopItem? other) => (other?.Price ?? int.MinValue).CompareTo(Price);
    public override string ToString() => $"[ShopItem: _name={Name}, _description={Description}, _ID={ID}]";
}

public sealed class ShopItemMemento
{
    public PlantFactory.PlantType plantType;
    public int ID, price, level, startLevel;
    public float lastPurchasedTime;

    public static void WriteItem(Packet packet, ShopItemMemento value) =>
        packet.Write(value.plantType).Write(value.ID).Write(value.price).Write(value.level).Write(value.lastPurchasedTime).Write(value.startLevel);

    public static ShopItemMemento ReadItem(Packet packet) => new()
    {
        plantType = packet.Read<PlantFactory.PlantType>(), ID = packet.Read<int>(), price = packet.Read<int>(),
        level = packet.Read<int>(), lastPurchasedTime = packet.Read<float>(), startLevel = packet.Read<int>(),
    };
}
