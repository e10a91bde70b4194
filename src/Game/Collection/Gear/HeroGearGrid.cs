using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>All heroes with what they wear, to change from one to the next.</summary>
sealed class HeroGearGrid : Grid
{
    const float placesWide = 110, side = 4;

    readonly GameVars.TypeOfHero selected;
    readonly Action<GameVars.TypeOfHero, CardsParamsCalculator.ItemType?> chosen;

    /// <param name="chosen">With the place that was pressed, if it was one.</param>
    internal HeroGearGrid(GameVars.TypeOfHero selected, Action<GameVars.TypeOfHero, CardsParamsCalculator.ItemType?> chosen)
    {
        (this.selected, this.chosen) = (selected, chosen);
        ColumnWidth = placesWide + 2 * side;
        Gap = 10;
        Padding = (2, 8, 14, 10);
        Refresh();
    }

    /// <summary>What they wear, or can carry, has changed.</summary>
    internal void Refresh() => Children = [.. GameVars.AllHeroes.Select(hero => Plate(hero, hero == selected))];

    Column Plate(GameVars.TypeOfHero hero, bool isSelected) => new()
    {
        Back = Theme.Well, Padding = (side, 8), Gap = 7, Align = Align.Centre, Children =
        [
            new Button
            {
                Name = $"dress {hero}", Size = new(74), Back = isSelected ? Tones.Chosen : Tones.Frame, Sound = SoundType.HERO_CLICK_USE_HERO,
                Clicked = () => chosen(hero, null), Children =
                [
                    new Image(Pictures.Hero(hero)) { Dock = Dock.Fill, Margin = 4, Corner = 14, PassesPointer = true, IsGrey = !PlayerHeroList.CanPlay(hero) },
                ],
            }.Explained($"hero_{hero}"),
            new Grid
            {
                Columns = 3, Gap = 4, Cell = new(34), Width = placesWide,
                Children = [.. CardsParamsCalculator.Slots.Select(slot => new ItemIndicatorIcon(slot, hero, place => chosen(hero, place)))],
            },
        ],
    };
}
