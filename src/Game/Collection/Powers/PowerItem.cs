namespace Ruckus.Game;

/// <summary>A card of something that heroes can do, not wear: its copies raise it.</summary>
public abstract class PowerItem : CardItem
{
    /// <summary>The key of what it does.</summary>
    public abstract string About { get; }
}

/// <summary>A power that every hero can have.</summary>
public sealed class LobbyPowersItem : PowerItem
{
    public override string GetName() => $"{GetCardID()}Name";
    public override string GetTexture() => $"power_{GetCardID()}";
    public override string About => $"{GetCardID()}Description";
}

/// <summary>What one hero can do. Its id is his name, "sp" and the number of the ability; 0 is his plain strike.</summary>
public sealed class SuperPowersItem : PowerItem
{
    string Ability => GetCardID().Replace("sp", "_");

    public override string GetName() => Ability.EndsWith("_0") ? "plain_strike" : Ability;
    public override string GetTexture() => $"weapon_{Ability}";
    public override string About => Ability.EndsWith("_0") ? "plain_strike_about" : $"about_{Ability}";
}

/// <summary>A kind of plant.</summary>
public sealed class PlantItem : PowerItem
{
    public override string GetName() => GetCardID();
    public override string GetTexture() => $"plant_{GetCardID()}";
    public override string About => $"{GetCardID()}Description";
}
