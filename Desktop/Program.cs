Console.WriteLine("Bootcamp Bay");
