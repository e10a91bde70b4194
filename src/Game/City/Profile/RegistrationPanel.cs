using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What others see of the player: his name, his face, where he comes from, and whether he is a he or a she.</summary>
public sealed class RegistrationPanel : HubPage
{
    readonly InputField nickNameInput;

    /// <summary>What was wrong with the last try; it stays until something else is typed.</summary>
    readonly Label refusal;
    readonly Choice<string> avatar;
    readonly Row countryView;
    string selectedCountry = "";
    readonly Choice<Genders> gender;
    readonly Button save;
    (string Name, string, string, Genders) shown;

    public RegistrationPanel() : base("profile", Quarter.People)
    {
        avatar = new(Enumerable.Range(1, Limits.Faces).Select(number => $"avatar_{number}"),
            face => new Image(Pictures.Find(face)) { Dock = Dock.Fill, Margin = 4, Corner = 11 });
        gender = new(Enum.GetValues<Genders>(), one => new Column
        {
            Dock = Dock.Fill, Margin = (6, 5), Gap = 2, Align = Align.Centre, PassesPointer = true, Children =
            [
                new Image(Pictures.Find($"gender_{one.ToString().ToLowerInvariant()}")) { Size = new(28) },
                new Label
                {
                    Key = $"gender_{one.ToString().ToLowerInvariant()}", OwnAlign = Align.Stretch, Height = 24, Align = Align.Centre, Fits = true, Overflow = Overflow.Run, Style = Theme.Body
                },
            ],
        });
        Body.Children =
        [
            new Row
            {
                Dock = Dock.TopCentre, Gap = 22, Align = Align.Start,
                Children =
                [
                    Card("avatar_title", new Grid { Columns = 6, Gap = 8, Cell = new(72), Children = avatar.Buttons }),
                    new Column
                    {
                        Gap = 16, Width = 440, Align = Align.Stretch,
                        Children =
                        [
                            Card("name_title", new Column
                            {
                                Gap = 4, Align = Align.Stretch, Children =
                                [
                                    new InputField { Name = "nickname", Height = 50, Limit = Limits.PlayerName.Most }.As(out nickNameInput),
                                    new Label
                                    {
                                        Height = 22, Fits = true, Overflow = Overflow.Run, IsActive = false, Style = Theme.Body with { Size = 16, Colour = 0xFF8A78 }
                                    }.As(out refusal),
                                ],
                            }),
                            Card("country_title", new Button
                            {
                                Name = "choose country", Height = 58, Back = Tones.Frame, Clicked = ShowCountryList,
                                Children = [new Row { Dock = Dock.Fill, Padding = (14, 4), Gap = 14, PassesPointer = true }.As(out countryView)],
                            }),
                            Card("gender_title", new Grid { Columns = 3, Gap = 8, Cell = new(126, 68), Children = gender.Buttons }),
                            new Button { Name = "save", Key = "save", Height = 62, Clicked = SendData }.As(out save),
                        ],
                    },
                ],
            },
        ];
        nickNameInput.Changed = _ => refusal.SetActive(false);
    }

    [Page]
    static RegistrationPanel Example()
    {
        AccountUserLoginData.Instance.country = "GB";
        return Opened(new RegistrationPanel());
    }

    protected override void Refresh()
    {
        if (shown.Name is not null && Chosen != shown)
            return; // he was called away, and goes on where he was
        var account = AccountUserLoginData.IfAny;
        (nickNameInput.Text, nickNameInput.Hint) = ("", account?.nickName ?? "");
        (avatar.Chosen, gender.Chosen) = (account?.avatar_id is { Length: > 0 } face ? face : "avatar_1", account?.gender ?? Genders.HIDDEN);
        OnSelectCountry(account?.country ?? "");
        refusal.SetActive(false);
        (save.IsUsable, shown) = (true, Chosen);
    }

    void ShowCountryList() => Canvas!.Put(new CountryRecycleList(selectedCountry, OnSelectCountry));

    void OnSelectCountry(string code)
    {
        selectedCountry = code;
        countryView.Children =
        [
            .. code is "" ? (Element[])[] : [new CountryFlag(code)],
            new Label(code is "" ? Localization.Localize("choose") : CountryDictionary.NameOf(code))
            {
                Grow = 1, Height = 30, Fits = true, Overflow = Overflow.Run, Style = Theme.Body with { Size = 20 }
            },
            new Image(Icons.Right) { Size = new(20), Tint = Theme.Soft },
        ];
    }

    string Wanted => nickNameInput.Text.Trim() is { Length: > 0 } typed ? typed : AccountUserLoginData.Instance.nickName;

    /// <summary>The page stays until the services have said yes: what is wrong is told where it stands, and nothing has to be chosen again.</summary>
    void SendData()
    {
        var name = Wanted;
        if (RestrictParameters.WhyNot(name, Limits.PlayerName) is { } fault)
        {
            Refuse(fault);
            return;
        }
        if (selectedCountry is "")
        {
            ShowCountryList(); // nobody knows where he is
            return;
        }
        var (face, home, sex) = (avatar.Chosen, selectedCountry, gender.Chosen);
        if (AccountUserLoginData.IsOffline)
        {
            Take(name, face, home, sex);
            return;
        }
        save.IsUsable = false;
        PHPCommunicator.Send(new Register { avatarID = face, gender = sex, nickname = name, country = home }, _ => Take(name, face, home, sex), (answer, _) =>
        {
            save.IsUsable = true;
            var error = BackendAnswers.ErrorIn(answer);
            Refuse((Reason?)error?["code"].Int switch { Reason.NameTaken => "name_taken", Reason.BadName => error!["message"].Text, _ => "did_not_arrive" });
        }, isQuiet: true);
    }

    /// <summary>What can't be saved holds nobody here: the next way back asks nothing.</summary>
    void Refuse(string why)
    {
        shown = Chosen;
        nickNameInput.Refuse();
        refusal.Text = Localization.Localize(why);
        refusal.SetActive(true);
    }

    void Take(string name, string face, string home, Genders sex)
    {
        var account = AccountUserLoginData.Instance;
        (account.nickName, account.avatar_id, account.country, account.gender) = (name, face, home, sex);
        (account.Record.country, account.is_registered) = (home, true);
        (GameVars.heroName, GameVars.country) = (name, home);
        account.SendLobbyPlayerInfo(reconnectingLobby: true);
        GuiOrganize.instance.OrNull()?.MainMenu.AccountUserUI.Refresh();
        shown = Chosen;
        if (this != null && IsActive)
            base.Close();
    }

    /// <summary>What was chosen and not saved isn't dropped without a word: it is saved now, or the player goes on choosing.</summary>
    public override void Close()
    {
        if (Chosen == shown)
            base.Close();
        else
            MessageBox.Show(MessageBox.Type.Answer, Localization.Localize("change_discard_title"), Localization.Localize("change_discard_messge"), yes =>
            {
                if (yes && this != null)
                    SendData();
            });
    }

    (string, string, string, Genders) Chosen => (Wanted, avatar.Chosen, selectedCountry, gender.Chosen);

    static Column Card(string key, Element content) => new()
    {
        Back = Theme.Panel, Padding = (20, 12, 20, 18), Gap = 10, Align = Align.Stretch,
        Children = [new Label { Key = key, Style = Theme.Body with { Weight = Weight.Black } }, content],
    };

    /// <summary>Buttons of which one is chosen.</summary>
    sealed class Choice<T> where T : notnull
    {
        readonly Dictionary<T, Button> buttons = [];
        T chosen = default!;

        internal Choice(IEnumerable<T> all, Func<T, Element> look)
        {
            foreach (var one in all)
            {
                var face = look(one);
                face.PassesPointer = true;
                buttons[one] = new() { Name = one.ToString()!, Back = Tones.Frame, Clicked = () => Chosen = one, Children = [face] };
            }
        }

        internal Element[] Buttons => [.. buttons.Values];

        internal T Chosen
        {
            get => chosen;
            set
            {
                chosen = value;
                foreach (var (one, button) in buttons)
                    button.Back = one.Equals(value) ? Tones.Chosen : Tones.Frame;
            }
        }
    }
}
