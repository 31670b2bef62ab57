using System.Net;
using Korvalith.Engine.Settings;
using Korvalith.Game.Backend;
using Korvalith.Game.Backend.SignIn;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Core.Timers;

namespace Korvalith.Game.Tests.Backend;

public sealed class SignInTests : IDisposable
{
    private const string Load = "/api/Player/Load";
    private const string Login = "/api/Account/DeviceLogin";

    private readonly BackendWorld _world = new();

    public void Dispose() => _world.Dispose();

    [Fact]
    public void The_first_start_signs_in_with_the_device_and_begins_a_game()
    {
        using var game = new SignInWorld(_world, _world.Connection);

        Assert.InRange(_world.Play(20, until: () => game.Loaded.Count > 0), 0, 1);

        Assert.True(game.IsSignedIn);
        Assert.Equal(IDProviderType.device, game.Get<DataManager>().GetIDProvider(IDProviderType.anonymous));
        Assert.True(game.Get<DataManager>().TryGetValidLoginToken(out var token));
        Assert.Equal(game.Get<AuthenticationService>().LoginData.AccountId, token.AccountId);
    }

    [Fact]
    public void A_silent_backend_delays_play_by_seconds_and_is_used_as_soon_as_it_answers()
    {
        var user = UserKey.CreateRandom();
        using (var earlier = new SignInWorld(_world, _world.Connection, user))
        {
            _world.Play(20, until: () => earlier.Loaded.Count > 0);
            _world.Play(1);
            earlier.Save();
            _world.Play(1);
        }

        _world.Backend.Faults.KeepSilent(Load);
        using var game = new SignInWorld(_world, _world.HastyConnection, user);
        _world.Play(60, until: () => game.Loaded.Count > 0);
        Assert.Equal(0, Assert.Single(game.Loaded).Version);
        game.Save();
        _world.Play(2);

        _world.Backend.Faults.Clear();
        for (var save = 0; save < 8 && game.Choice is null; save++)
        {
            game.Save();
            _world.Play(2);
        }

        Assert.Equal(1, game.Choice!.Value.Remote.Version);
    }

    [Fact]
    public void A_refused_download_leads_to_a_new_sign_in_after_ten_quiet_seconds()
    {
        _world.Backend.Faults.Answer(Load, HttpStatusCode.Unauthorized);
        using var game = new SignInWorld(_world, _world.Connection);
        _world.Play(20, until: () => game.Loaded.Count > 0);
        Assert.False(game.IsSignedIn);
        _world.Backend.Faults.Clear();

        Assert.InRange(_world.Play(60, until: () => game.IsSignedIn), 12, 20);
    }

    [Fact]
    public void A_sign_in_that_ends_overnight_is_renewed_without_a_word_to_the_player()
    {
        _world.Backend.TokenLifetime = TimeSpan.FromSeconds(30);
        using var game = new SignInWorld(_world, _world.Connection);
        var errors = new List<string>();
        game.Signals.Subscribe<NetworkSignals.NetworkErrorOccured>(error => errors.Add(error.Origin));
        _world.Play(10, until: () => game.Loaded.Count > 0);
        game.Get<TimeService>().StartGame();
        var first = game.Get<AuthenticationService>().LoginData.Expiration;
        _world.Backend.TokenLifetime = TimeSpan.FromDays(1);
        game.Signals.Fire(new TimeSignals.SkipTimeRequest(31));
        _world.Backend.Faults.Answer("/api/Player/Save", HttpStatusCode.Unauthorized);
        _world.Backend.Faults.Answer("/api/v1/Leaderboard/GetLeaderboards", HttpStatusCode.Unauthorized);
        game.Save();
        game.Get<INetworkDataService>().GetSTEventsData(null);

        _world.Play(20);

        Assert.Empty(errors);
        Assert.True(game.Get<AuthenticationService>().LoginData.Expiration > first.AddHours(1));
    }

    [Fact]
    public void Without_a_connection_the_game_starts_once_and_signs_in_when_there_is_one()
    {
        var isReachable = false;
        using var game = new SignInWorld(_world, _world.Connection with { IsReachable = () => isReachable });

        _world.Play(60);
        Assert.Single(game.Loaded);
        Assert.Equal(1, game.Syncs);
        Assert.Equal(IDProviderType.anonymous, game.Get<IdentificationService>().ProviderType);

        isReachable = true;
        _world.Play(60, until: () => game.IsSignedIn);
        Assert.Equal(IDProviderType.device, game.Get<IdentificationService>().ProviderType);
        Assert.True(game.IsSignedIn);
    }

    [Fact]
    public void A_failed_sign_in_is_repeated_four_times_while_play_goes_on()
    {
        _world.Backend.Faults.Answer(Login, HttpStatusCode.InternalServerError);
        using var game = new SignInWorld(_world, _world.Connection);

        _world.Play(90);

        Assert.Equal(4, game.FailedLogins);
        Assert.Single(game.Loaded);
        Assert.Equal(1, game.Syncs);
    }

    [Theory]
    [InlineData(HttpStatusCode.NotFound)]
    [InlineData(HttpStatusCode.TooManyRequests)]
    [InlineData(HttpStatusCode.TemporaryRedirect)]
    [InlineData(HttpStatusCode.ServiceUnavailable)]
    public void A_sign_in_refused_for_long_succeeds_soon_after_the_backend_is_sound(HttpStatusCode refusal)
    {
        _world.Backend.Faults.Answer(Login, refusal);
        using var game = new SignInWorld(_world, _world.Connection);
        _world.Play(100);
        Assert.False(game.IsSignedIn);
        _world.Backend.Faults.Clear();

        _world.Play(90, until: () => game.IsSignedIn);

        Assert.True(game.IsSignedIn);
    }

    [Fact]
    public void A_backend_out_of_order_does_not_cost_the_player_the_chosen_account()
    {
        var (user, folder) = (UserKey.CreateRandom(), _world.NewFolder());
        using (var game = new SignInWorld(_world, _world.Connection, user, folder))
        {
            _world.Play(20, until: () => game.Loaded.Count > 0);
            var device = game.Get<AuthenticationService>().LoginData.AccountId;
            _world.Backend.Faults.Answer("/api/Account/OAuthLogin", HttpStatusCode.InternalServerError);
            game.Signals.Fire<IdentificationSignals.SocialLoginRequest>();
            _world.Play(5, until: () => game.FailedLogins > 0);

            _world.Backend.Faults.Clear();
            _world.Play(5);

            Assert.Equal(IDProviderType.google, game.Get<IdentificationService>().ProviderType);
            Assert.NotEqual(device, game.Get<AuthenticationService>().LoginData.AccountId);
        }

        using var next = new SignInWorld(_world, _world.Connection, user, folder);
        _world.Play(20, until: () => next.Loaded.Count > 0);
        Assert.Equal(IDProviderType.google, next.Get<IdentificationService>().ProviderType);
    }

    [Fact]
    public void The_progress_of_another_account_is_offered_even_if_it_is_shorter()
    {
        using var game = new SignInWorld(_world, _world.Connection);
        _world.Play(20, until: () => game.Loaded.Count > 0);
        game.Signals.Fire<IdentificationSignals.SocialLoginRequest>();
        _world.Play(8);
        Assert.Null(game.Choice);
        game.Save();
        _world.Play(1);

        game.Signals.Fire<IdentificationSignals.SocialLogoutRequest>();
        _world.Play(8);

        Assert.Equal((1, 0), (game.Choice!.Value.Local.Version, game.Choice.Value.Remote.Version));
    }

    [Fact]
    public void Whoever_played_longest_without_the_backend_does_not_replace_what_another_machine_saved()
    {
        var (user, folder) = (UserKey.CreateRandom(), _world.NewFolder());
        using (var first = new SignInWorld(_world, _world.Connection, user, folder))
        {
            PlayOn(first, saves: 3);
        }

        using (var second = new SignInWorld(_world, _world.Connection, user))
        {
            _world.Play(20, until: () => second.Choice is not null);
            second.Signals.Fire(new ProgressSignals.ReplacePlayerData(second.Choice!.Value.Remote, isLocal: true));
            PlayOn(second, saves: 2);
        }

        _world.Backend.Faults.Answer(Load, HttpStatusCode.ServiceUnavailable);
        using var game = new SignInWorld(_world, _world.Connection, user, folder);
        PlayOn(game, saves: 9);
        _world.Backend.Faults.Clear();
        PlayOn(game, saves: 7);

        Assert.Equal(5, game.Choice!.Value.Remote.Version);
        Assert.InRange(game.Choice.Value.Local.Version, 12, 19);

        void PlayOn(SignInWorld machine, int saves)
        {
            _world.Play(20, until: () => machine.Loaded.Count > 0);
            for (var save = 0; save < saves; save++)
            {
                machine.Save();
                _world.Play(1);
            }
        }
    }

    [Theory]
    [InlineData("1.34.264", true)]
    [InlineData("1.33.300", false)]
    public void Only_a_newer_version_of_the_game_stops_the_start(string version, bool isOutdated)
    {
        _world.Backend.Client.LastClientVersion = version;
        using var game = new SignInWorld(_world, _world.Connection);

        _world.Play(10, until: () => game.IsOutdated || game.Loaded.Count > 0);

        Assert.Equal((isOutdated, !isOutdated), (game.IsOutdated, game.Loaded.Count > 0));
    }

    [Fact]
    public void A_clock_that_runs_ahead_leads_to_no_endless_sign_in()
    {
        _world.Backend.Client.ClockOffset = TimeSpan.FromDays(400);
        using var game = new SignInWorld(_world, _world.Connection);
        var expirations = 0;
        game.Signals.Subscribe<AuthenticationSignals.LoginTokenExpired>(() => expirations++);
        _world.Play(10, until: () => game.Loaded.Count > 0);
        game.Get<TimeService>().StartGame();
        game.Signals.Fire(new TimeSignals.ForceUpdateRealTimeRequest(null));

        _world.Play(40);

        Assert.Equal(2, expirations);
        Assert.True(game.IsSignedIn);
        Assert.Equal(2, game.Syncs);
    }
}
