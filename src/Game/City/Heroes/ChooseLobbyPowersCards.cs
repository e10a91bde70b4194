using System.Numerics;
using Ruckus.Engine;
using Power = Ruckus.Game.GameVars.LobbyAbility;

namespace Ruckus.Game;

/// <summary>The three powers every hero can have, as cards that slide in one after the other. One of them is taken along.</summary>
public sealed class ChooseLobbyPowersCards : HubPage
{
    const float cardSpace = 30, scrollPadding = 37.5f, rotateWaitTime = 0.1f, deltaWaitTime = 0.2f, wide = 262, tall = 400;

    static readonly Surface card = new()
    {
        Fill = 0x6B5BA8, FillBelow = 0x3F3470, Corner = 24, Edge = 0x9C8CDC, EdgeWidth = 3, Lip = 0x241C48, LipHeight = 7, Shadow = 14, ShadowDrop = 6
    };

    readonly List<(Power Power, ShowCardAnimation Card, Button Equip)> lobbyCards = [];
    readonly VerticalNavigationController verticalNavigationController;

    public ChooseLobbyPowersCards() : base("lobbyPowersBuilding", Quarter.Heroes)
    {
        Body.Children =
        [
            new VerticalNavigationController(this, MainMenu.MenuOptions.heroPower) { Dock = Dock.TopLeft }.As(out verticalNavigationController),
            new Element { Dock = Dock.Centre, Size = new(2 * scrollPadding + PowerChoice.Powers.Count * (wide + cardSpace) - cardSpace, tall) }.As(out var row),
        ];
        foreach (var power in PowerChoice.Powers)
            lobbyCards.Add(Card(row, power));
        Body.Put(new Button
        {
            Name = "raise powers", Key = "power_raise", Dock = Dock.BottomCentre, Position = new(0, 8), MinSize = new(220, 56), Style = Theme.Cool,
            Clicked = () => GuiOrganize.Open<LobbyPowersPanel>()
        });
    }

    [Page] static ChooseLobbyPowersCards Example() => Opened(new ChooseLobbyPowersCards());

    (Power, ShowCardAnimation, Button) Card(Element row, Power power)
    {
        var face = row.Put(new Element
        {
            Name = $"card {power}", Dock = Dock.Left, Pivot = new(0.5f, 0.5f), Size = new(wide, tall), Back = card,
            Children =
            [
                new Element
                {
                    Dock = Dock.Fill, Margin = -7, Back = new() { Fill = Colour.Clear, Corner = 30, Edge = Theme.Gold, EdgeWidth = 6 },
                    PassesPointer = true
                }.As(out var frame),
                new Image(Pictures.Find($"power_{power}")) { Dock = Dock.TopCentre, Position = new(0, -24), Size = new(130), PassesPointer = true },
                new Label
                {
                    Key = $"{power}Name", Dock = Dock.TopCentre, Position = new(0, -166), Width = wide - 32, Height = 40, Align = Align.Centre,
                    Fits = true, Overflow = Overflow.Run, Style = Theme.Title with { Size = 28, LineHeight = 1.1f }
                },
                new Label
                {
                    Key = $"{power}Description", Dock = Dock.TopCentre, Position = new(0, -214), Width = wide - 40, Height = 88, Align = Align.Centre,
                    Fits = true, Style = Theme.Body
                },
                new Button
                {
                    Name = $"about {power}", Dock = Dock.TopRight, Position = new(-14, -14), Size = new(42, 38), Icon = Icons.Info,
                    Style = Theme.Cool.ForIcon with { IconSize = 20 }, Sound = SoundType.GLOBAL_CLICK_INFO_BUTTON,
                    Clicked = () => LobbyPowersInfoPanel.SetUp(power, OnCardEqip, power == PowerChoice.Chosen),
                },
                new Button
                {
                    Name = $"equip {power}", Dock = Dock.BottomStrip, Margin = (20, 0, 20, 20), Height = 56, Style = Theme.Positive,
                    Sound = SoundType.BATTLE_SPELL_CLICK_EQUIP, Clicked = () => OnCardEqip(power)
                }.As(out var equip),
            ],
        });
        return (power, face.Add(new ShowCardAnimation { cardName = power.ToString(), frame = frame }), equip);
    }

    protected override void Refresh()
    {
        var (offset, delay) = (scrollPadding + wide / 2, rotateWaitTime);
        foreach (var (_, card, _) in lobbyCards)
        {
            card.ShowCard(offset, delay);
            (offset, delay) = (offset + wide + cardSpace, delay + deltaWaitTime);
        }
        ShowChosen();
    }

    void OnCardEqip(Power power)
    {
        PrefManager.SetSelectedLobbyPower(power);
        ShowChosen();
    }

    void ShowChosen()
    {
        foreach (var (power, card, equip) in lobbyCards)
        {
            var isChosen = power == PowerChoice.Chosen;
            card.SetFrame(isChosen);
            (equip.Key, equip.IsUsable) = (isChosen ? "power_equipped" : "power_equip", !isChosen);
        }
        verticalNavigationController.RefreshPanel();
    }
}
