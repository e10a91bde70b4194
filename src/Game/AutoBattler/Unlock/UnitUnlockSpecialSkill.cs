using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>One of a hero's abilities: which it is, and whether his level opens it.</summary>
sealed class UnitUnlockSpecialSkill : Row
{
    /// <param name="skill">From 0. Each level opens one more.</param>
    /// <param name="picture">What it looks like; a hero's own weapon tells more about itself under the pointer.</param>
    public UnitUnlockSpecialSkill(Element picture, string? name, int skill, int heroLevel, bool tellsNew)
    {
        Name = $"skill {skill}";
        Gap = 12;
        Height = 54;
        var isOpen = heroLevel > skill;
        (picture.Alpha, picture.PassesPointer) = (isOpen ? 1 : 0.35f, !isOpen);
        Children =
        [
            new Element
            {
                Size = new(52),
                Children = [picture, new Image(Icons.Lock) { Dock = Dock.Centre, Size = new(26), PassesPointer = true, IsActive = !isOpen }]
            },
            new Column
            {
                Grow = 1, Gap = 0, Children =
                [
                    new Label($"{Localization.Localize("hero_ability_label")} {skill + 1}") { Height = 20, Style = Theme.Small with { Colour = Theme.Soft } },
                    new Label
                    {
                        Key = name ?? "unlock_unit_bonus", Height = 26, Fits = true, Overflow = Overflow.Run,
                        Style = Theme.Body with { Weight = Weight.Black }
                    },
                ],
            },
            new Label
            {
                Key = "unlock_unit_new", Back = new() { Fill = Theme.Green, Corner = 10 }, Padding = (10, 3), Overflow = Overflow.Run,
                Style = Theme.Body with { Size = 15, Weight = Weight.Black }, IsActive = tellsNew && skill + 1 == heroLevel,
            },
        ];
    }
}
