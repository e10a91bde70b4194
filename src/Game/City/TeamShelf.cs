using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The figures on the grid that defends the town.</summary>
public sealed class TeamShelf : Row
{
    const int most = 7;
    const float cell = 60;

    public TeamShelf()
    {
        Name = "team";
        Back = Theme.Plate;
        Padding = (10, 8);
        Gap = 6;
        IsActive = false;
        Clicked = () => GuiOrganize.Open<UnitInventoryPanel>();
    }

    public void Refresh()
    {
        var units = AccountUserLoginData.IfAny?.AutoBattlerFormationA.Dressed().units ?? [];
        SetActive(units.Count > 0);
        Children = [.. units.Take(most).Select(Cell)];
    }

    static Element Cell(AutoBattlerUnit unit)
    {
        var isHero = unit.typeOfActor == GameVars.TypeOfActor.hero;
        return new()
        {
            Size = new(cell), Back = isHero ? new() { Fill = Theme.Violet, Corner = 13 } : new() { Fill = Theme.Green, Corner = 13 }, PassesPointer = true,
            Children =
            [
                new Image(Pictures.Find(isHero ? $"face_{unit.typeOfCategory}_skin_{unit.skin}"
                    : $"toy_{unit.typeOfCategory}")) { Dock = Dock.Fill, Margin = 3, Corner = 10 },
                new LevelTag(unit.level, isSmall: true),
            ],
        };
    }
}
