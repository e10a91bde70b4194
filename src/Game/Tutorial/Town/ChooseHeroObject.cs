/*
 * Builds the card that offers one hero to a new player: picture, name, role, three weapon buttons
 * for weapons 0 to 2, and a button to choose him. The card keeps no choice of its own. A click on
 * the choose button hands the whole card to the callback given in the constructor, and the
 * receiver reads HeroSelected from it. ToggleButtons then lets the owner lock or free that button.
 */
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A hero whom a new player may have: what he looks like, what he is good for, and his weapons, which tell about themselves.</summary>
public sealed class ChooseHeroObject : Element
{
    internal const float Wide = 308, Tall = 470;

    static readonly Surface plate = Theme.Panel with { Fill = 0x5C8AD8, FillBelow = 0x3A4C9A, Corner = 28, Edge = 0xFFE08A, EdgeWidth = 3 };

    readonly Button choose;

    public ChooseHeroObject(GameVars.TypeOfHero hero, Action<ChooseHeroObject> chosen)
    {
        HeroSelected = hero;
        Name = $"{hero}";
        Size = new(Wide, Tall);
        Back = plate;
        Children =
        [
            new Image(Pictures.Find($"toy_{hero}_skin_0")) { Dock = Dock.TopCentre, Position = new(0, 36), Size = new(270), PassesPointer = true },
            new Column
            {
                Dock = Dock.BottomStrip, Margin = (18, 0, 18, 18), Gap = 7, Align = Align.Centre, Children =
                [
                    new Label
                    {
                        // 308 - 36 leaves 272, which is the card less the column's margin of 18 on
                        // either side; change the width and the margin together.
                        Key = $"hero_{hero}", Width = Wide - 36, Height = 38, Align = Align.Centre, Fits = true, Overflow = Overflow.Run,
                        PassesPointer = true, Style = Theme.Title with { Size = 30 },
                    },
                    new Label
                    {
                        Key = $"role_{HeroStatsUtils.GetHeroRole(hero)}", PassesPointer = true,
                        Style = Theme.Body with { Colour = 0xFFD36E, Weight = Weight.Black },
                    },
                    new Row { Gap = 10, Children = [.. Enumerable.Range(0, 3).Select(weapon => new ShopWeaponDescriptionButton(hero, weapon))] },
                    new Button
                    {
                        Name = $"choose {hero}", Key = "choose", MinSize = new(220, 58), Style = Theme.Key, Clicked = () => chosen(this)
                    }.As(out choose),
                ],
            },
        ];
    }

    public GameVars.TypeOfHero HeroSelected { get; }

    /// <summary>Shows that an answer is awaited.</summary>
    internal Element Chooser => choose;

    /// <summary>
    /// Acts on the choose button alone, so the weapon buttons keep answering while it is locked.
    /// </summary>
    public void ToggleButtons(bool isOn) => choose.IsUsable = isOn;
}
