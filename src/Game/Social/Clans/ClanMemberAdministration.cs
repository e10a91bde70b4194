using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Which role a member of the clan has from now on. Nobody gives a role that isn't below his own, but an owner can hand the clan over.</summary>
static class ClanMemberAdministration
{
    static readonly Colour stone = 0x3F9C93;

    [Page("Role in a clan")]
    static Element Example() => new()
    {
        Dock = Dock.Fill,
        Children = [Make(ClanMemberStatus.owner, new() { name = "Nana Knuckles", playerID = 7, status = "vip", bronzeCup = 20 }, _ => { })],
    };

    /// <param name="page">The page that asks for it.</param>
    /// <param name="own">The role of whoever decides.</param>
    public static void Open(Element page, ClanMemberStatus own, ClanInfo.Member member, Action changed) =>
        page.Canvas!.Put(Make(own, member, role => Save(member, role, changed)));

    static Sheet Make(ClanMemberStatus own, ClanInfo.Member member, Action<ClanMemberStatus> save)
    {
        ClanMemberStatus[] roles = [.. Enum.GetValues<ClanMemberStatus>().Where(role => own == ClanMemberStatus.owner || role > own)];
        var chosen = member.Role;
        var rights = new Label { Key = $"clan_rights_{chosen}", Width = 520, Height = 92, Style = Theme.Body };
        var radioButtons = new Tabs
        {
            Name = "roles", HasKeys = true, Options = [.. roles.Select(role => $"clan_{role}")], Height = 54, Width = 540,
            Changed = number => rights.Key = $"clan_rights_{chosen = roles[number]}",
        };
        radioButtons.SetQuietly(Array.IndexOf(roles, chosen));
        var cancel = new Button { Name = "keep role", Key = "clan_keep", MinSize = new(150, 60), Style = Theme.Quiet };
        var done = new Button { Name = "save role", Key = "clan_save", MinSize = new(180, 60), Style = Theme.Positive };
        var sheet = new Sheet("clan_change_role", new Stand(null, stone, new FacePicture(member.avatar, 0, 150), new Label(member.name)
        {
            HasTags = false, MaxSize = new(250, 34), Fits = true, Overflow = Overflow.Run, Style = Theme.Heading,
        }), new Column { Gap = 16, Align = Align.Start, Children = [radioButtons, rights] }, null, cancel, done);
        cancel.Clicked = sheet.Close;
        done.Clicked = () =>
        {
            sheet.Close();
            if (chosen != member.Role)
                save(chosen);
        };
        return sheet;
    }

    static void Save(ClanInfo.Member member, ClanMemberStatus role, Action changed)
    {
        MessageBox.Show(MessageBox.Type.Wait, Localization.Localize("in_progress"), Localization.Localize("please_wait"));
        PHPCommunicator.Send(new SetClanRole
        {
            memberRole = role, ownerPlayerID = GameVars.playerID, memberPlayerID = member.playerID, clanName = AccountUserLoginData.Instance._clanID,
        }, _ =>
        {
            MessageBox.ForceHide();
            changed();
        });
    }
}
