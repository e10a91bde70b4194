namespace Ruckus.Game;

/// <summary>Who stands where on the grid of the auto-battler.</summary>
public sealed class AutoBattlerFormation
{
    public int[] size = [];
    public List<AutoBattlerUnit> units = [];
}

public sealed class AutoBattlerUnit
{
    public GameVars.TypeOfActor typeOfActor;
    public GameVars.TypeOfCategory typeOfCategory;
    public int skin, level, quantity, price;
    public int[] position = [];
}
