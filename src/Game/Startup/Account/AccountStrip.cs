using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Who the player is and what he has; without the services it says so instead.</summary>
[Page]
public sealed class AccountStrip : Row
{
    readonly Label name, league, soft, hard, alone;

    public AccountStrip()
    {
        (Name, Gap, Padding, Back) = ("account", 22, (22, 8), Theme.Pill);
        Children =
        [
            new Label { Style = Theme.Heading with { Size = 20 } }.As(out name),
            new Label { Style = Theme.Body }.As(out league),
            new Label { Style = Theme.Number with { Size = 20, Colour = Theme.Gold } }.As(out soft),
            new Label { Style = Theme.Number with { Size = 20, Colour = 0x7FE0FF } }.As(out hard),
            new Label { Style = Theme.Body, Key = "offline_notice" }.As(out alone),
        ];
        Fill();
        Add<Refresh>();
    }

    void Fill()
    {
        var account = AccountUserLoginData.IfAny;
        var isAlone = account is not { offlineMode: false };
        name.Text = account?.nickName ?? "";
        league.Text = account is null ? "" : $"{Localization.Localize("league")} {account.leagueLevel + 1}";
        (soft.Text, hard.Text) = ($"{account?.Soft ?? 0:N0}", $"{account?.hard ?? 0:N0}");
        foreach (var part in (Label[])[league, soft, hard])
            part.SetActive(!isAlone);
        alone.SetActive(isAlone);
    }

    sealed class Refresh : ElementComponent
    {
        protected override void Frame()
        {
            base.Frame();
            if (Clock.Frames % 30 == 0)
                ((AccountStrip)Element).Fill();
        }
    }
}
