namespace Ruckus.Game;

/// <summary>For buildings that can only be raised. One panel serves them all.</summary>
public sealed class ClasicPanel() : Panel("older building", 150)
{
    public override void initializePanel(CityConstructor.BuildingType type, float currentBonus, float nextLevelBonus, int price,
        int currentLevel, float hardPps, BuildingUI.CurrentBuildingStatus status, Action onUpgrade)
    {
        buildingType = type;
        base.initializePanel(type, currentBonus, nextLevelBonus, price, currentLevel, hardPps, status, onUpgrade);
    }
}
